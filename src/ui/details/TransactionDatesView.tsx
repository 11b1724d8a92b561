import { translate } from '../../core/translate.ts';
import { formatDateText } from '../format/dates.ts';
import { capitalizeFirstLetter } from '../format/texts.ts';
import { DetailsPair } from './DetailsSection.tsx';
import { LabelValueRow } from './LabelValueRow.tsx';

interface DatesProps {
  date: string | null;
  status: string | null;
}

function DateWithStatus({ label, date, status }: DatesProps & { label: string }) {
  return (
    <DetailsPair>
      <LabelValueRow label={label} value={formatDateText(date)} />
      <LabelValueRow
        label={translate('widget_operation_details_transaction_status')}
        value={capitalizeFirstLetter(status)}
        align="end"
      />
    </DetailsPair>
  );
}

/** When something was ordered, and how far it is. */
export const TransactionDatesView = (props: DatesProps) => (
  <DateWithStatus label={translate('widget_operation_details_transaction_create_date')} {...props} />
);

/** When the money leaves, and how far the order is. */
export const PaymentDatesView = (props: DatesProps) => (
  <DateWithStatus label={translate('widget_operation_details_transaction_payment_date')} {...props} />
);
