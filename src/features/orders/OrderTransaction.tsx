import { type TranslateKeys, translate } from '../../core/translate.ts';
import { orderTypes, type PaymentOrder } from '../../models/orders.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { ErrorReasonsView } from '../../ui/details/ErrorReasonsView.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { PaymentDatesView } from '../../ui/details/TransactionDatesView.tsx';
import { TransactionTypeView } from '../../ui/details/TransactionTypeView.tsx';
import { TaxPeriodRows } from '../transfers/tax/TaxPeriodRows.tsx';
import { orderTypeLabel } from './orderTypeLabel.ts';

interface OrderProps {
  order: PaymentOrder;
}

/** What an order says beside who pays whom. */
export function OrderTransaction({ order }: OrderProps) {
  const { orderType, paymentDate, status, transferType, psd } = order;
  return (
    <DetailsSection title={translate('widget_operation_details_transaction_label')}>
      <PaymentDatesView date={paymentDate} status={status} />
      <TransactionTypeView operationType={orderTypeLabel(orderType)} transferType={transferType} />
      {order.splitPayment && <SplitPaymentView order={order} />}
      <Row label="widget_operation_details_transaction_charge" value={psd} />
      {orderType === orderTypes.foreign && <ForeignRows order={order} />}
      {orderType === orderTypes.tax && <TaxRows order={order} />}
      <ErrorReasonsView {...order} />
    </DetailsSection>
  );
}

interface RowProps {
  label: TranslateKeys;
  value: string | null;
  align?: 'end';
}

const Row = ({ label, ...rest }: RowProps) => <LabelValueRow label={translate(label)} {...rest} />;

function SplitPaymentView({ order }: OrderProps) {
  const { splitPaymentProviderIdentifier, splitPaymentInvoiceNumber, splitPaymentVatAmount } = order;
  return (
    <>
      <DetailsPair>
        <LabelValueRow label="Identyfikator dostawcy" value={splitPaymentProviderIdentifier} />
        <LabelValueRow label="Numer faktury" value={splitPaymentInvoiceNumber} align="end" />
      </DetailsPair>
      <DetailsPair>
        <LabelValueRow
          label="Kwota VAT z faktury"
          value={<AmountTextView amount={splitPaymentVatAmount} currency={order.currency} />}
        />
        <LabelValueRow label="Opis płatności" value={order.splitPaymentDescription} align="end" />
      </DetailsPair>
    </>
  );
}

function ForeignRows({ order }: OrderProps) {
  return (
    <>
      <DetailsPair>
        <Row label="widget_operation_details_contact_phone" value={order.notifySmsNumber} />
        <Row label="widget_operation_details_contact_mail" value={order.notifyEmailAddress} align="end" />
      </DetailsPair>
      <Row label="widget_operation_details_contact_person" value={order.contactPerson} />
      <Row
        label="widget_operation_details_transaction_amount_in_words"
        value={(order.amountInWords1 ?? '') + (order.amountInWords2 ?? '')}
      />
      <Row label="widget_operation_details_charge_payer" value={order.foreignTransactionCostsDescription} />
      <Row label="widget_operation_details_currency_date" value={order.foreignCurrencyDateDescription} />
      <Row
        label="widget_operation_details_order_type_description"
        value={order.foreignOrderTypeDescription}
      />
      <Row label="widget_operation_details_additional_info" value={order.additionalInformations} />
    </>
  );
}

function TaxRows({ order }: OrderProps) {
  const { usPeriodTypeDescription, usCommitmentIdentifier } = order;
  return (
    <>
      <Row label="widget_operation_details_us_payer" value={order.usPayerName} />
      <Row label="widget_operation_details_us_form_symbol" value={order.usFormSymbol} />
      {usPeriodTypeDescription && (
        <Row label="widget_operation_details_us_period_type_description" value={usPeriodTypeDescription} />
      )}
      <TaxPeriodRows of={order} />
      <Row
        label="widget_operation_details_us_identifier_type_description"
        value={order.usTypeIdentifierDescription}
      />
      <Row label="widget_operation_details_us_identifier" value={order.usIdentifier} />
      {usCommitmentIdentifier && (
        <Row label="widget_operation_details_us_commitment_identifier" value={usCommitmentIdentifier} />
      )}
    </>
  );
}
