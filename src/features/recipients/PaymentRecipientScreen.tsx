import { useWayOn } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import { MobileRechargeRecipient, type Recipient, RecipientTemplate } from '../../models/recipients.ts';
import { useAwaited } from '../../ui/gates/useAwaited.ts';
import { canRepeat, repeatOrder, transferKindOf } from '../transfers/transferKinds.tsx';
import { allRecipientTypes } from './paymentRecipientBloc.ts';
import { RecipientTabs } from './RecipientTabs.tsx';

/** A payment begins with whom it is for; `accountId` says who pays, where that is chosen already. */
export function PaymentRecipientScreen({ accountId }: { accountId?: number | null }) {
  const pay = useWayOn(async (recipient: Recipient) => {
    if (accountId) await repeatOrder(await paidBy(accountId, recipient), accountId);
    else await repeatOrder(recipient);
    return true;
  });
  const types = useAwaited(payableTypes)?.value ?? allRecipientTypes;
  return (
    <RecipientTabs
      key={types.join()}
      types={types}
      title={translate('view_payment_recipient_app_bar_label')}
      onChoose={(recipient) => void pay(recipient)}
    />
  );
}

/** Who can pay no recipient at all sees them all, and reads in the form why. */
export async function payableTypes(): Promise<readonly number[]> {
  const isPayable = await Promise.all(allRecipientTypes.map((orderType) => canRepeat({ orderType })));
  const types = allRecipientTypes.filter((_, index) => isPayable[index]);
  return types.length > 0 ? types : allRecipientTypes;
}

/** The recipient, paid by this account. Where it cannot pay him, the form takes another one. */
export async function paidBy(accountId: number, recipient: Recipient): Promise<Recipient> {
  const payers = (await transferKindOf(recipient.orderType)?.accounts.senderAccounts()) ?? [];
  if (!payers.some((account) => account.accountId === accountId)) return recipient;
  const type = recipient instanceof MobileRechargeRecipient ? MobileRechargeRecipient : RecipientTemplate;
  return new type({ ...recipient, accountId });
}
