import { translate } from '../../core/translate.ts';
import type { HistoryModel } from '../../models/history.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { TransactionTypeView } from '../../ui/details/TransactionTypeView.tsx';
import { formatDateText, formatDateTimeText } from '../../ui/format/dates.ts';
import { formatTitleLines, textOrDashes } from '../../ui/format/texts.ts';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { accountBloc } from '../accounts/accountBloc.ts';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { historyActions } from './historyActions.tsx';
import { OperationIcon } from './OperationIcon.tsx';
import { OperationParties } from './OperationParties.tsx';

interface OperationProps {
  operation: HistoryModel;
}

/** One booked operation of an account, in full. */
export function HistoryOperationDetailsScreen({ operation }: OperationProps) {
  return (
    <ScreenFrame title={translate('view_history_details_app_bar_title')}>
      <Header operation={operation} />
      <ProductActionsBar inDetails list={historyActions} item={operation} />
      <Transaction operation={operation} />
      <OperationParties operation={operation} />
    </ScreenFrame>
  );
}

function Header({ operation }: OperationProps) {
  const { amount, currency, senderReceiver, splitPayment, splitPaymentInvoiceNumber, title } = operation;
  const isIncoming = (amount ?? 0) >= 0;
  const nrb = isIncoming ? operation.beneficiaryNrb : operation.accountNrb;
  return (
    <DetailsAmountHeader
      icon={<OperationIcon operation={operation} size={50} />}
      title={senderReceiver}
      subtitle={
        splitPayment ? `Numer faktury: ${textOrDashes(splitPaymentInvoiceNumber)}` : formatTitleLines(title)
      }
      amountLabel={splitPayment ? 'Kwota brutto' : null}
      amount={amount}
      currency={currency}
      colour={(amount ?? 0) > 0 ? 'amount-incoming' : 'amount-outgoing'}
      accountName={nrb && accountBloc().accountName({ nrb })}
    />
  );
}

function Transaction({ operation }: OperationProps) {
  const { balance, currency, splitPayment, blikAuthorizationDate, blikAuthorizationDescription } = operation;
  const inCurrency = (amount: number | null) => <AmountTextView amount={amount} currency={currency} />;
  return (
    <DetailsSection title={translate('widget_operation_details_transaction_label')}>
      <TransactionTypeView operationType={operation.operationType} transferType={operation.transferType} />
      {splitPayment && (
        <DetailsPair>
          <LabelValueRow label="Kwota VAT z faktury" value={inCurrency(operation.splitPaymentVatAmount)} />
          <LabelValueRow
            label="Kwota z rachunku VAT"
            value={inCurrency(operation.splitPaymentVatAmountActual)}
            align="end"
          />
        </DetailsPair>
      )}
      <LabelValueRow
        label={translate('view_history_details_balance_after_operation')}
        value={inCurrency(balance)}
      />
      {splitPayment && (
        <LabelValueRow label="Identyfikator dostawcy" value={operation.splitPaymentProviderIdentifier} />
      )}
      <LabelValueRow label="Data operacji" value={formatDateText(operation.currencyDate)} />
      <AclGuardedView resource="corpo">
        <LabelValueRow
          label={translate('view_history_details_date')}
          value={formatDateText(operation.documentDate)}
        />
      </AclGuardedView>
      {splitPayment && <LabelValueRow label="Opis płatności" value={operation.splitPaymentDescription} />}
      {blikAuthorizationDate && (
        <LabelValueRow label="Data operacji BLIK" value={formatDateTimeText(blikAuthorizationDate)} />
      )}
      {blikAuthorizationDescription && (
        <LabelValueRow label="Opis przedmiotu transakcji" value={blikAuthorizationDescription} />
      )}
    </DetailsSection>
  );
}
