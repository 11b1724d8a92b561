/*
 * Shows one reserved amount of a card: what and where in the header, then the authorization number
 * and the date side by side. It draws on nothing but the hold passed in, so it loads nothing
 * itself.
 */
import { translate } from '../../core/translate.ts';
import type { CardHold } from '../../models/cards.ts';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';

export function CardHoldDetailsScreen({ hold }: { hold: CardHold }) {
  // `merchentCity` is spelled as in the model; a correction here alone would break the type check.
  const { amount, authorizationNumber, currency, dateTransaction, merchentCity, operationType } = hold;
  // The number is compared with null rather than tested for truth, so 0 is shown as "0" and null
  // stays null for the row to handle. The amount has the outgoing colour whatever its sign.
  return (
    <ScreenFrame title={translate('view_card_hold_details_app_bar_title')}>
      <DetailsAmountHeader
        icon={<AppIconView name="lock" colour="amount-outgoing" size={50} />}
        title={operationType}
        subtitle={merchentCity}
        amount={amount}
        currency={currency}
        colour="amount-outgoing"
      />
      <DetailsSection title={translate('view_card_hold_details_label')}>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_card_hold_details_authorization')}
            value={authorizationNumber === null ? null : String(authorizationNumber)}
          />
          <LabelValueRow
            label={translate('view_card_hold_details_date_transaction')}
            value={formatDateText(dateTransaction)}
            align="end"
          />
        </DetailsPair>
      </DetailsSection>
    </ScreenFrame>
  );
}
