import { translate } from '../../core/translate.ts';
import type { Credit } from '../../models/loans.ts';
import { AccountNumberCopyRow } from '../../ui/details/AccountNumberCopyRow.tsx';
import { AmountRow, SummaryRow } from '../../ui/details/AmountRow.tsx';
import { DetailsBlock } from '../../ui/details/DetailsSection.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { LoanDataSection } from './LoanDataSection.tsx';
import { paidInstalments } from './LoanInstalmentsProgress.tsx';
import { LoanPaymentsSection } from './LoanPaymentsSection.tsx';
import { loanActions } from './loanActions.tsx';

/** All that the bank tells about a loan. */
export function LoanDetailsScreen({ loan }: { loan: Credit }) {
  return (
    <ScreenFrame title={translate('view_loan_app_bar_label')}>
      <DetailsBlock>
        <AccountNumberCopyRow name={loan.description} number={loan.nrb} />
      </DetailsBlock>
      <LoanAmountsSummary loan={loan} />
      <ProductActionsBar inDetails list={loanActions} item={loan} />
      <LoanDataSection loan={loan} />
      <LoanPaymentsSection loan={loan} />
    </ScreenFrame>
  );
}

function LoanAmountsSummary({ loan }: { loan: Credit }) {
  const { balance, currency, fullAmount } = loan;
  return (
    <DetailsBlock>
      <AmountRow
        label={translate('view_loan_amount_to_pay_left')}
        amount={balance}
        currency={currency}
        size={16}
        weight={600}
      />
      <AmountRow
        label={translate('view_loan_amount_full')}
        amount={fullAmount}
        currency={currency}
        size={12}
        colour="text-2"
      />
      <SummaryRow label={translate('view_loan_instalment_paid')} size={12}>
        <AppTextView text={paidInstalments(loan)} colour="text-2" />
      </SummaryRow>
    </DetailsBlock>
  );
}
