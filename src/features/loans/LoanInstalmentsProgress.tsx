import { translate } from '../../core/translate.ts';
import type { Credit } from '../../models/loans.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { textOrDashes } from '../../ui/format/texts.ts';
import { CardContainer } from '../../ui/layout/CardContainer.tsx';
import { PercentageBarView } from '../../ui/marks/PercentageBarView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './LoanInstalmentsProgress.module.css';

/** How many instalments are paid, and when the last one is due. */
export function LoanInstalmentsProgress({ loan }: { loan: Credit }) {
  return (
    <CardContainer className={css.card}>
      <AppTextLabel
        text={translate('view_loan_already_paid_instalment', {
          numberPaid: loan.paidRepaymentsCount ?? '---',
          numberToPay: loan.repaymentsCount ?? '---',
        })}
        size={18}
        align="center"
      />
      <AppTextView
        text={translate('view_loan_next_payment_date_and_amount', {
          finalPaymentDate: textOrDashes(formatDateText(loan.closingDate)),
        })}
        colour="text-2"
        align="center"
      />
      <PaidBar loan={loan} className={css.bar} />
    </CardContainer>
  );
}

/** "20 z 60" */
export const paidInstalments = ({ paidRepaymentsCount, repaymentsCount }: Credit): string =>
  translate('view_loan_instalment_paid_params', {
    numberPaid: paidRepaymentsCount ?? '---',
    numberToPay: repaymentsCount ?? '---',
  });

export function PaidBar({ loan, className }: { loan: Credit; className?: string }) {
  const { paidRepaymentsCount, repaymentsCount } = loan;
  // An empty bar would say that nothing is paid.
  if (paidRepaymentsCount === null || !repaymentsCount) return null;
  const percent = (paidRepaymentsCount / repaymentsCount) * 100;
  return <PercentageBarView percent={percent} label="Spłacone raty" className={className} />;
}
