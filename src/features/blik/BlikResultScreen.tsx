import type { BlikTransaction } from '../../models/blik.ts';
import type { ResultMark } from '../../ui/marks/resultMark.ts';
import { ResultScreen } from '../../ui/states/ResultScreen.tsx';
import { BlikPaymentFacts } from './BlikPaymentFacts.tsx';
import { LeaveButton } from './LeaveButton.tsx';

interface BlikStatusPresentation {
  title: string;
  mark: ResultMark;
}

const accepted: BlikStatusPresentation = { title: 'Transakcja zaakceptowana', mark: 'done' };
const rejected: BlikStatusPresentation = { title: 'Transakcja odrzucona', mark: 'failed' };

const presentations = new Map<string | null, BlikStatusPresentation>([
  ['CONFIRMED', accepted],
  ['ACCEPTED', accepted],
  ['EXPIRED', rejected],
  ['REJECTED', rejected],
  ['CANCELED', { title: 'Transakcja anulowana', mark: 'failed' }],
]);

const unknown: BlikStatusPresentation = {
  title: 'Nie wiemy, czy bank wykonał tę operację',
  mark: 'unknown',
};

/** How a payment has ended. */
export function BlikResultScreen({ payment, between }: { payment: BlikTransaction; between: boolean }) {
  const { title, mark } = presentations.get(payment.status) ?? unknown;
  const message = mark === 'unknown' ? 'Sprawdź historię, zanim spróbujesz ponownie.' : payment.errorCause;
  return (
    <ResultScreen
      mark={mark}
      title={title}
      message={message?.replace(/\.$/, '')}
      button={<LeaveButton between={between} />}
    >
      <BlikPaymentFacts payment={payment} onColour />
    </ResultScreen>
  );
}
