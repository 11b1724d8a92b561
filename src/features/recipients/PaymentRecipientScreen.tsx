import { useWayOn } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import { MobileRechargeRecipient, type Recipient, RecipientTemplate } from '../../models/recipients.ts';
import { repeatOrder } from '../transfers/transferKinds.tsx';
import { RecipientTabs } from './RecipientTabs.tsx';

/** A payment begins with whom it is for; `accountId` says who pays, where that is chosen already. */
export function PaymentRecipientScreen({ accountId }: { accountId?: number | null }) {
  const pay = useWayOn(async (recipient: Recipient) => {
    await repeatOrder(accountId ? paidBy(accountId, recipient) : recipient);
    return true;
  });
  return (
    <RecipientTabs
      title={translate('view_payment_recipient_app_bar_label')}
      onChoose={(recipient) => void pay(recipient)}
    />
  );
}

function paidBy(accountId: number, recipient: Recipient): Recipient {
  const type = recipient instanceof MobileRechargeRecipient ? MobileRechargeRecipient : RecipientTemplate;
  return new type({ ...recipient, accountId });
}
