import { type TranslateKeys, translate } from '../../core/translate.ts';
import { capitalizeFirstLetter } from '../format/texts.ts';
import { DetailsPair } from './DetailsSection.tsx';
import { LabelValueRow } from './LabelValueRow.tsx';

const channels: Readonly<Record<string, TranslateKeys>> = {
  E: 'transfer_type_elixir',
  B: 'transfer_type_bluecash',
  S: 'transfer_type_sorbnet',
  P: 'transfer_type_PayByNet',
  D: 'transfer_type_mobile',
  X: 'transfer_type_express_elixir',
  L: 'transfer_type_blik',
};

/** The name of the way that a transfer took, from the bank's letter for it. */
export function transferTypeLabel(transferType: string | null): string {
  const key = channels[transferType ?? ''];
  return key ? translate(key) : '';
}

interface TransactionTypeViewProps {
  operationType: string | null;
  transferType: string | null;
}

/** What kind of operation it was, and which way it took. */
export function TransactionTypeView({ operationType, transferType }: TransactionTypeViewProps) {
  return (
    <DetailsPair>
      <LabelValueRow
        label={translate('widget_operation_details_order_type')}
        value={capitalizeFirstLetter(operationType)}
      />
      <LabelValueRow
        label={translate('widget_operation_details_transfer_type')}
        value={transferTypeLabel(transferType).toLocaleUpperCase('pl')}
        align="end"
      />
    </DetailsPair>
  );
}
