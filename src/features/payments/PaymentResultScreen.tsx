import { useEffect, useRef } from 'react';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { goHome } from '../../core/navigation/navigation.ts';
import { titleOf } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppOutlinedButton } from '../../ui/buttons/AppOutlinedButton.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { formatTitleLines } from '../../ui/format/texts.ts';
import { Icon, type IconName } from '../../ui/icons/Icon.tsx';
import { type ResultMark, resultColours } from '../../ui/marks/resultMark.ts';
import { SuccessIcon } from '../../ui/marks/SuccessIcon.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { useResult } from '../../ui/states/useResult.ts';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import type { PaymentSummary, ResultAction } from './paymentKind.ts';
import { SplitSums } from './SplitSums.tsx';
import type { StatusUpdates } from './statusUpdates.ts';
import css from './PaymentResultScreen.module.css';

/** What the card of a result shows. */
type ResultSummary = Pick<
  PaymentSummary,
  'amount' | 'currency' | 'headline' | 'subline' | 'splitPayment' | 'saved'
>;

interface PaymentResultScreenProps {
  /** What has been done. */
  title: string;
  /** What is still to come. */
  notes?: readonly string[];
  mark?: ResultMark;
  icon?: IconName;
  summary: ResultSummary;
  actions?: readonly ResultAction[];
  next: ResultAction | null;
  /** For the list that the customer opens next. */
  statusUpdates?: StatusUpdates;
}

/** How a payment ended. Every way from here begins at home. */
export function PaymentResultScreen(props: PaymentResultScreenProps) {
  const { title, notes = [], mark = 'done', icon = 'user-share' } = props;
  const { summary, actions = [], next, statusUpdates } = props;
  useBackKey(() => {
    goHome();
    return true;
  });
  useResult();
  const root = useRef<HTMLElement>(null);
  // What has changed meanwhile is read out like a page of its own.
  useEffect(() => titleOf(root.current)?.focus({ preventScroll: true }), []);
  return (
    <main ref={root} className={css.page}>
      <SuccessIcon className={css.mark} mark={mark} />
      <div className={css.title} aria-live="polite">
        <AppTextLabel as="h1" text={title} size={18} align="center" />
        {summary.splitPayment && <AppTextLabel text="Płatność podzielona" weight={500} align="center" />}
        {notes.map((note) => (
          <AppTextLabel key={note} as="p" text={note} weight={mark === 'done' ? 400 : 600} align="center" />
        ))}
      </div>
      <div className={css.place}>
        <ResultCard icon={icon} summary={summary} mark={mark} />
        <div className={css.actions}>
          {actions.map(({ label, run }) => (
            <AppOutlinedButton key={label} label={label} decides onPress={() => void run(statusUpdates)} />
          ))}
        </div>
      </div>
      <div className={css.buttons}>
        <AppFilledButton label={translate('home_button_label')} decides onPress={() => goHome()} />
        {next && <AppTextButton label={next.label} decides onPress={() => void next.run(statusUpdates)} />}
      </div>
    </main>
  );
}

interface ResultCardProps {
  icon: IconName;
  summary: ResultSummary;
  mark: ResultMark;
}

function ResultCard({ icon, summary, mark }: ResultCardProps) {
  const { headline, subline, splitPayment, saved } = summary;
  const lines = saved ? saved.resultLines : [subline];
  return (
    <div className={css.card} style={{ background: `var(--${resultColours[mark]})` }}>
      <Picture className={css.rings} path="resources/images/bg_more.svg" />
      {splitPayment && !saved ? (
        <Invoice summary={summary} />
      ) : (
        <Icon name={icon} size={40} className={css.icon} />
      )}
      {!splitPayment && !saved && <WholeSum summary={summary} />}
      <AppTextLabel
        text={formatTitleLines(headline)}
        size={16}
        colour="text-on-colour"
        align="center"
        maxLines={2}
      />
      {lines.map(
        (line) =>
          line && (
            <AppTextLabel
              key={line}
              className={css.subline}
              text={formatTitleLines(line)}
              weight={400}
              colour="text-on-colour"
              align="center"
              maxLines={2}
            />
          ),
      )}
    </div>
  );
}

function WholeSum({ summary: { amount, currency } }: { summary: ResultSummary }) {
  return (
    <AmountTextView
      className={css.amount}
      amount={amount}
      currency={currency}
      size={34}
      weight={600}
      colour="text-on-colour"
      fit="center"
    />
  );
}

function Invoice({ summary }: { summary: ResultSummary }) {
  return (
    <div className={css.invoice}>
      <SplitSums summary={summary} colour="text-on-colour" />
      <AppTextView
        text={`Numer faktury: ${summary.splitPayment?.invoiceNumber || '---'}`}
        colour="text-on-colour"
      />
    </div>
  );
}
