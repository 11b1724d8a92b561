import type { AccountModel } from '../../models/accounts.ts';
import { parseAclActions } from '../../models/acl.ts';
import { formatNrbAccountNumber } from '../../ui/format/accountNumbers.ts';
import type { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { accountField } from '../payments/paymentForm.ts';
import type { PushNotificationForm } from './pushNotificationForm.ts';

/** What the bank has on file for one account. */
interface AccountEntry {
  readonly accountId: number | null;
  readonly mobileActions: string | null;
}

/** A form whose fields are about one account at a time. */
export interface AccountNotificationForm extends PushNotificationForm {
  readonly controls: { readonly accountId: FormFieldControl<number> };
}

export const accountChoice = (accounts: readonly AccountModel[]) => accountField('DLA RACHUNKU', accounts);

export const entryOf = <E extends AccountEntry>(
  entries: readonly (E | null)[] | null,
  accountId: number | null,
): E | null => entries?.find((entry) => entry?.accountId === accountId) ?? null;

export const mayEditEntry = (entry: AccountEntry | null): boolean =>
  parseAclActions(entry?.mobileActions ?? null).includes('edit');

export const accountSummary = (accountId: number | null): [string, string] => [
  'Dla rachunku',
  formatNrbAccountNumber(accountBloc().findById(accountId)?.nrb),
];
