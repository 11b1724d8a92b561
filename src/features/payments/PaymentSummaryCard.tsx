import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { formatIban, formatNrbAccountNumber } from '../../ui/format/accountNumbers.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { formatTitleLines } from '../../ui/format/texts.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { fittingNumberSize } from '../../ui/text/fit.ts';
import { costLineText } from './costLine.ts';
import type { PsdInfo } from './paymentFormBloc.ts';
import type { PaymentParty, PaymentSummary } from './paymentKind.ts';
import { SplitSums } from './SplitSums.tsx';
import css from './PaymentSummaryCard.module.css';

/** Who pays, or who is paid. */
export function TransferPartyBlock({ party }: { party: PaymentParty }) {
  const { name, nrb, iban, providerIdentifier } = party;
  const number = nrb ? formatNrbAccountNumber(nrb) : formatIban(iban);
  return (
    <div className={css.party}>
      <AppTextLabel text={formatTitleLines(name)} align="center" />
      {providerIdentifier && <AppTextView text={providerIdentifier} size={14} align="center" />}
      {number && (
        <span className={css.number} style={{ fontSize: fittingNumberSize(14, number) }}>
          {number}
        </span>
      )}
    </div>
  );
}

interface PaymentSummaryCardProps {
  summary: PaymentSummary;
  cost: PsdInfo | null;
}

/** How much is paid, what for, and what that costs. */
export function PaymentSummaryCard({ summary, cost }: PaymentSummaryCardProps) {
  const { icon, colour, amount, currency, splitPayment } = summary;
  return (
    <div className={css.card}>
      {splitPayment ? (
        <SplitSums summary={summary} />
      ) : (
        <div className={css.sum}>
          <AppIconView name={icon} colour={colour} size={50} />
          <div data-signed>
            <AmountTextView amount={amount} currency={currency} size={32} weight={600} fit="parent" />
          </div>
        </div>
      )}
      <CostLine cost={cost} />
      {splitPayment && <AppTextView text={`Numer faktury: ${splitPayment.invoiceNumber || '---'}`} />}
      <TransferDetailLines summary={summary} />
    </div>
  );
}

function CostLine({ cost }: { cost: PsdInfo | null }) {
  if (cost?.psdErrors)
    return <AppTextLabel as="p" text={cost.psdErrors} colour="text-error" align="center" />;
  if (!cost?.psd) return null;
  return <AppTextLabel as="p" text={`Koszt przelewu: ${costLineText(cost.psd) ?? '---'}`} align="center" />;
}

function TransferDetailLines({ summary }: { summary: PaymentSummary }) {
  const { title, firstLines = [], lastLines = [], paymentDate, lockFunds, splitPayment } = summary;
  const below = [
    ...lastLines,
    paymentDate && `Data przelewu: ${formatDateText(paymentDate)}`,
    lockFunds && 'Blokuj środki pod realizację: Tak',
    splitPayment?.description,
  ];
  return (
    <div className={css.lines}>
      <Lines of={firstLines} />
      {title && (
        <AppTextLabel
          as="p"
          className={css.title}
          text={formatTitleLines(title)}
          weight={400}
          align="center"
        />
      )}
      <Lines of={below} />
    </div>
  );
}

function Lines({ of }: { of: readonly (string | false | null | undefined)[] }) {
  const lines = of.filter((line) => typeof line === 'string' && line !== '') as string[];
  return lines.map((line) => <AppTextView key={line} as="p" text={line} align="center" />);
}
