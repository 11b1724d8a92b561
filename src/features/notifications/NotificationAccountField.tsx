import { AccountSelectField } from '../accounts/AccountSelectField.tsx';
import type { AccountNotificationForm } from './accountNotifications.ts';
import { askToDiscard } from './askToDiscard.tsx';
import css from './NotificationAccountField.module.css';

/** The account that the settings under it are about. It asks before changes for another one get lost. */
export function NotificationAccountField({ form }: { form: AccountNotificationForm }) {
  const { accountId } = form.controls;

  async function show(chosen: number): Promise<void> {
    if (form.hasChanges && !(await askToDiscard())) accountId.setValue(form.shownAccount);
    else form.showAccount(chosen);
  }

  return (
    <AccountSelectField
      className={css.account}
      control={accountId}
      onChanged={(chosen) => void show(chosen)}
    />
  );
}
