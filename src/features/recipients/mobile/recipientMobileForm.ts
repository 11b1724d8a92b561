import { fetchWhole } from '../../../core/lists/fetchWhole.ts';
import { lists } from '../../../core/lists/lists.ts';
import type { AccountModel } from '../../../models/accounts.ts';
import type { MobileOperator } from '../../../models/mobileRecharges.ts';
import type { MobileRechargeRecipient } from '../../../models/recipients.ts';
import { FormControlGroup } from '../../../ui/forms/formControlGroup.ts';
import { mobileAccounts } from '../../payments/paymentAccounts.ts';
import { accountField } from '../../payments/paymentForm.ts';
import { loadOperators, topUpFields } from '../../topUps/topUpFields.ts';
import { recipientNameField } from '../recipientFields.ts';

/** The phone numbers that the customer has saved by now. */
export const loadSavedPhones = () => fetchWhole(lists.mobileRechargeRecipients());

interface RecipientFormData {
  readonly accounts: readonly AccountModel[];
  readonly saved: readonly MobileRechargeRecipient[];
  readonly operators: readonly MobileOperator[];
}

const controlsFor = ({ accounts, saved, operators }: RecipientFormData) => ({
  accountId: accountField('Z RACHUNKU', accounts),
  name: recipientNameField(saved),
  ...topUpFields(operators),
});

/** A phone that the customer tops up again and again. */
export class RecipientMobileForm extends FormControlGroup<ReturnType<typeof controlsFor>> {
  constructor(data: RecipientFormData) {
    super(controlsFor(data), {});
  }

  static async create(): Promise<RecipientMobileForm> {
    const [accounts, saved, operators] = await Promise.all([
      mobileAccounts.requireAccounts(),
      loadSavedPhones(),
      loadOperators(),
    ]);
    return new RecipientMobileForm({ accounts, saved, operators });
  }
}
