import { useWayOn } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import { MobileRechargeRecipient, type Recipient, RecipientTemplate } from '../../models/recipients.ts';
import { repeatOrder, transferKindOf } from '../transfers/transferKinds.tsx';
import { RecipientTabs } from './RecipientTabs.tsx';

/** A payment begins with whom it is for; `accountId` says who pays, where that is chosen already. */
export function PaymentRecipientScreen({ accountId }: { accountId?: number | null }) {
  const pay = useWayOn(async (recipient: Recipient) => {
    if (accountId) await repeatOrder(await paidBy(accountId, recipient), accountId);
    else await repeatOrder(recipient);
    return true;
  });
  return (
    <RecipientTabs
      title={translate('view_payment_recipient_app_bar_label')}
      onChoose={(recipient) => void pay(recipient)}
    />
  );
}

/** The recipient, paid by this account. Where it cannot pay him, the form takes another one. */
export async function paidBy(accountId: number, recipient: Recipient): Promise<Recipient> {
  const payers = (await transferKindOf(recipient.orderType)?.accounts.senderAccounts()) ?? [];
  if (!payers.some((account) => account.accountId === accountId)) return recipient;
  const type = recipient instanceof MobileRechargeRecipient ? MobileRechargeRecipient : RecipientTemplate;
  return new type({ ...recipient, accountId });
}
