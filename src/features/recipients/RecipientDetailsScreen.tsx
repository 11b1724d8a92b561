import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import { MobileRechargeRecipient, type Recipient, type RecipientTemplate } from '../../models/recipients.ts';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { formatPhoneNumber } from '../../ui/format/accountNumbers.ts';
import { formatTitleLines } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { accountBloc } from '../accounts/accountBloc.ts';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { RecipientDetails } from './RecipientDetails.tsx';
import { recipientActions } from './recipientActions.tsx';
import { TrustedRecipientBadge } from './TrustedRecipientBadge.tsx';

export const openRecipientDetails = (recipient: Recipient): void =>
  void pushScreen(<RecipientDetailsScreen recipient={recipient} />);

/** One saved recipient: who it is, and what the customer can do with him. */
export function RecipientDetailsScreen({ recipient }: { recipient: Recipient }) {
  const { name, amount, currency } = recipient;
  const sum = { amount: amount || null, currency };
  const actions = <ProductActionsBar inDetails list={recipientActions} item={recipient} />;
  return (
    <ScreenFrame title={translate('view_recipient_details_app_bar_label')}>
      {recipient instanceof MobileRechargeRecipient ? (
        <>
          <DetailsAmountHeader
            title={name}
            subtitle={formatPhoneNumber(recipient.phoneNumber)}
            icon={<TrustedRecipientBadge trusted={false} />}
            {...sum}
          />
          {actions}
        </>
      ) : (
        <>
          <DetailsAmountHeader
            title={name}
            subtitle={purposeOf(recipient)}
            icon={<TrustedRecipientBadge trusted={recipient.trusted} />}
            amountLabel={recipient.splitPayment && amount ? 'Kwota brutto' : null}
            {...sum}
          />
          {actions}
          <RecipientDetails recipient={recipient} />
          <Payer nrb={recipient.senderNrb} />
        </>
      )}
    </ScreenFrame>
  );
}

/** Who gets the money, and what for. */
function purposeOf({ recipientName, title, splitPayment, splitPaymentInvoiceNumber }: RecipientTemplate) {
  const purpose = splitPayment ? splitPaymentInvoiceNumber : title;
  return [recipientName, purpose].map(formatTitleLines).filter(Boolean).join('\n');
}

function Payer({ nrb }: { nrb: string | null }) {
  return (
    nrb && (
      <DetailsSection title={translate('widget_operation_details_account_from')}>
        <AccountNumberTile accountName={accountBloc().accountName({ nrb })} number={nrb} />
      </DetailsSection>
    )
  );
}
