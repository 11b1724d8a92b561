import { RecipientMobileRequest } from '../../api/recipients.ts';
import { MobileRecharge } from '../../models/mobileRecharges.ts';
import { ExtendedPaymentOrder } from '../../models/orders.ts';
import { MobileRechargeRecipient } from '../../models/recipients.ts';
import { phoneDigits } from '../../ui/format/accountNumbers.ts';
import type { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { formAmount } from '../transfers/transferFields.ts';
import type { topUpFields } from './topUpFields.ts';

/** What a top-up can take over from something earlier. */
type TopUpSource = Pick<MobileRecharge, 'accountId' | 'phoneNumber' | 'mobileRechargeOperatorId' | 'amount'>;

function topUpSourceOf(source: unknown): TopUpSource | null {
  if (source instanceof ExtendedPaymentOrder) {
    const { accountId, rechargeNumber, rechargeOperatorId, amount } = source;
    return { accountId, phoneNumber: rechargeNumber, mobileRechargeOperatorId: rechargeOperatorId, amount };
  }
  const isTopUp =
    source instanceof MobileRecharge ||
    source instanceof MobileRechargeRecipient ||
    source instanceof RecipientMobileRequest;
  return isTopUp ? source : null;
}

interface TopUpControls extends ReturnType<typeof topUpFields> {
  readonly accountId: FormFieldControl<number>;
}

/** An account (its id) fills in itself alone. */
export function fillTopUp(controls: TopUpControls, source: unknown): void {
  if (typeof source === 'number') controls.accountId.setValue(source);
  const topUp = topUpSourceOf(source);
  if (!topUp) return;
  controls.accountId.choose(topUp.accountId);
  controls.mobileRechargeOperatorId.setValue(null).choose(topUp.mobileRechargeOperatorId);
  controls.phoneNumber.setValue(phoneDigits(topUp.phoneNumber));
  if (topUp.amount) controls.amount.setValue(formAmount(topUp.amount));
}
