import { translate } from '../../core/translate.ts';
import type { Credit } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';

/** What the customer owes besides the coming instalments. */
export function LoanPaymentsSection({ loan }: { loan: Credit }) {
  const { currency, interestOverdue, interestPayable, interestPenalty, outstandingCapital } = loan;
  const sum = (amount: number | null) => <AmountTextView amount={amount} currency={currency} />;
  return (
    <DetailsSection title={translate('view_loan_payments_label')}>
      <DetailsPair>
        <LabelValueRow label={translate('view_loan_capital_overdue')} value={sum(outstandingCapital)} />
        <LabelValueRow label={translate('view_loan_interest_due')} value={sum(interestPayable)} align="end" />
      </DetailsPair>
      <DetailsPair>
        <LabelValueRow label={translate('view_loan_interest_overdue')} value={sum(interestOverdue)} />
        <LabelValueRow
          label={translate('view_loan_interest_penal')}
          value={sum(interestPenalty)}
          align="end"
        />
      </DetailsPair>
    </DetailsSection>
  );
}
