import { translate } from '../../core/translate.ts';
import type { PendingOperationModel } from '../../models/accounts.ts';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateTimeText } from '../../ui/format/dates.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { BlockLogo, blockColour } from './blockedFunds.tsx';

export function BlockedFundsDetailsScreen({ block }: { block: PendingOperationModel }) {
  const { amount, cardHoldId, currency, dateTransaction, operationType, sellerName, type } = block;
  return (
    <ScreenFrame title="Szczegóły blokady">
      <DetailsAmountHeader
        icon={<BlockLogo block={block} size={50} />}
        title={sellerName}
        amount={amount}
        currency={currency}
        colour={blockColour(block)}
      />
      <DetailsSection title={translate('view_card_hold_details_label')}>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_card_hold_details_authorization')}
            value={cardHoldId && String(cardHoldId)}
          />
          <LabelValueRow
            label={translate('view_card_hold_details_date_transaction')}
            value={formatDateTimeText(dateTransaction)}
            align="end"
          />
        </DetailsPair>
        <DetailsPair>
          <LabelValueRow label="Typ blokady" value={type} />
          <LabelValueRow label="Typ operacji" value={operationType} align="end" />
        </DetailsPair>
      </DetailsSection>
    </ScreenFrame>
  );
}
