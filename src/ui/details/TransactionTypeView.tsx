import { translate } from '../../core/translate.ts';
import { transferTypeOf } from '../../models/transferTypes.ts';
import { capitalizeFirstLetter } from '../format/texts.ts';
import { DetailsPair } from './DetailsSection.tsx';
import { LabelValueRow } from './LabelValueRow.tsx';

/** The name of the way that a transfer took, from the bank's letter for it. */
export function transferTypeLabel(transferType: string | null): string {
  const type = transferTypeOf(transferType);
  return type ? translate(type.name) : '';
}

interface TransactionTypeViewProps {
  operationType: string | null;
  transferType: string | null;
}

/** What kind of operation it was, and which way it took; a card payment takes none. */
export function TransactionTypeView({ operationType, transferType }: TransactionTypeViewProps) {
  const way = transferTypeLabel(transferType);
  return (
    <DetailsPair>
      <LabelValueRow
        label={translate('widget_operation_details_order_type')}
        value={capitalizeFirstLetter(operationType)}
      />
      {way && (
        <LabelValueRow
          label={translate('widget_operation_details_transfer_type')}
          value={way.toLocaleUpperCase('pl')}
          align="end"
        />
      )}
    </DetailsPair>
  );
}
