import { translate } from '../../core/translate.ts';
import { transferTypeName } from '../../models/transferTypes.ts';
import { capitalizeFirstLetter } from '../format/texts.ts';
import { DetailsPair } from './DetailsSection.tsx';
import { LabelValueRow } from './LabelValueRow.tsx';

interface TransactionTypeViewProps {
  operationType: string | null;
  transferType: string | null;
}

/** What kind of operation it was, and which way it took; a card payment takes none. */
export function TransactionTypeView({ operationType, transferType }: TransactionTypeViewProps) {
  const way = transferTypeName(transferType);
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
