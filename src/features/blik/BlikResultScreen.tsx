import { type CSSProperties, useEffect } from 'react';
import { keepUntilRead } from '../../core/session/unreadOutcome.ts';
import type { BlikTransaction } from '../../models/blik.ts';
import { type Outcome, outcomeColours } from '../../ui/marks/outcome.ts';
import { SuccessIcon } from '../../ui/marks/SuccessIcon.tsx';
import { dismissNotification } from '../../ui/notifications/notify.ts';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { BlikPaymentFacts } from './BlikPaymentFacts.tsx';
import { LeaveButton } from './LeaveButton.tsx';
import css from './BlikResultScreen.module.css';

interface BlikStatusPresentation {
  title: string;
  outcome: Outcome;
}

const accepted: BlikStatusPresentation = { title: 'Transakcja zaakceptowana', outcome: 'done' };
const rejected: BlikStatusPresentation = { title: 'Transakcja odrzucona', outcome: 'failed' };

const presentations = new Map<string | null, BlikStatusPresentation>([
  ['CONFIRMED', accepted],
  ['ACCEPTED', accepted],
  ['EXPIRED', rejected],
  ['REJECTED', rejected],
  ['CANCELED', { title: 'Transakcja anulowana', outcome: 'failed' }],
]);

const unknown: BlikStatusPresentation = {
  title: 'Nie wiemy, czy bank wykonał tę operację',
  outcome: 'unknown',
};

/** How a payment has ended. */
export function BlikResultScreen({ payment, between }: { payment: BlikTransaction; between: boolean }) {
  const { title, outcome } = presentations.get(payment.status) ?? unknown;
  const message = outcome === 'unknown' ? 'Sprawdź historię, zanim spróbujesz ponownie.' : payment.errorCause;
  useEffect(keepUntilRead, []);
  // What it says of an earlier try is no longer true.
  useEffect(dismissNotification, []);
  return (
    <main className={css.page}>
      <SuccessIcon className={css.mark} outcome={outcome} />
      <div className={css.words}>
        <AppTextLabel as="h1" text={title} size={18} align="center" />
        {message && (
          <AppTextView as="p" text={message.replace(/\.$/, '')} size={14} colour="text-2" align="center" />
        )}
      </div>
      <div className={css.card} style={{ '--tone': `var(--${outcomeColours[outcome]})` } as CSSProperties}>
        <Picture className={css.rings} path="resources/images/bg_more.svg" />
        <BlikPaymentFacts payment={payment} onColour />
      </div>
      <div className={css.foot}>
        <LeaveButton between={between} />
      </div>
    </main>
  );
}
