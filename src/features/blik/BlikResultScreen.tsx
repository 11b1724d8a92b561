import type { BlikTransaction } from '../../models/blik.ts';
import type { Outcome } from '../../ui/marks/outcome.ts';
import { OutcomeScreen } from '../../ui/states/OutcomeScreen.tsx';
import { BlikPaymentFacts } from './BlikPaymentFacts.tsx';
import { LeaveButton } from './LeaveButton.tsx';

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
  return (
    <OutcomeScreen
      outcome={outcome}
      title={title}
      message={message?.replace(/\.$/, '')}
      button={<LeaveButton between={between} />}
    >
      <BlikPaymentFacts payment={payment} onColour />
    </OutcomeScreen>
  );
}
