import { translate } from '../../core/translate.ts';
import type { CreditHistoryItem } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { TransactionTypeView } from '../../ui/details/TransactionTypeView.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { accountBloc } from '../accounts/accountBloc.ts';
import { OperationParties } from '../history/OperationParties.tsx';

/** One repayment of a loan, in full. */
export function LoanOperationDetailsScreen({ operation }: { operation: CreditHistoryItem }) {
  const {
    amount,
    balance,
    currency,
    documentDate,
    operationType,
    senderNrb,
    senderReceiver,
    title,
    transferType,
  } = operation;
  return (
    <ScreenFrame title={translate('view_loan_history_details_app_bar_title')}>
      <DetailsAmountHeader
        icon={<AppIconView name="receipt" colour="button-1" size={50} />}
        title={title}
        subtitle={senderReceiver}
        amount={amount}
        currency={currency}
        accountName={accountBloc().accountName({ nrb: senderNrb })}
      />
      <DetailsSection title={translate('view_loan_history_details_label')}>
        <DetailsPair>
          <LabelValueRow
            label={translate('widget_operation_details_accounting_date')}
            value={formatDateText(documentDate)}
          />
          <LabelValueRow
            label={translate('view_history_details_balance_after_operation')}
            value={<AmountTextView amount={balance} currency={currency} />}
            align="end"
          />
        </DetailsPair>
        <TransactionTypeView operationType={operationType} transferType={transferType} />
      </DetailsSection>
      <OperationParties operation={operation} />
    </ScreenFrame>
  );
}
