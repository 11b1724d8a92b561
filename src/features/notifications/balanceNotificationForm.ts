import { saveBalanceNotifications } from '../../api/notifications.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { BalanceNotificationEntry } from '../../models/notificationSettings.ts';
import type { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import {
  type AccountNotificationForm,
  accountChoice,
  accountSummary,
  entryOf,
  mayEditEntry,
} from './accountNotifications.ts';
import { activeOnThisDevice, mayEdit, type Summary } from './pushNotificationForm.ts';
import {
  numbersOf,
  type ScheduledControls,
  ScheduledNotificationForm,
  scheduledControls,
} from './scheduledNotificationForm.ts';

interface BalanceControls extends ScheduledControls {
  readonly accountId: FormFieldControl<number>;
}

/** The balance of an account, told at chosen hours. */
export class BalanceNotificationForm
  extends ScheduledNotificationForm<BalanceControls>
  implements AccountNotificationForm
{
  selectedAccountSettings: BalanceNotificationEntry | null = null;

  constructor(
    private readonly entries: readonly (BalanceNotificationEntry | null)[] | null,
    accounts: readonly AccountModel[],
  ) {
    super({ accountId: accountChoice(accounts), ...scheduledControls('Powiadomienia o stanie salda') });
    this.showAccount(this.controls.accountId.value);
  }

  override showAccount(accountId: number | null): void {
    const { controls } = this;
    const entry = entryOf(this.entries, accountId);
    this.selectedAccountSettings = entry;
    controls.accountId.setValue(accountId);
    controls.active.setValue(activeOnThisDevice(entry));
    if (entry?.weekdays) controls.weekdays.choose(numbersOf(entry.weekdays));
    else controls.weekdays.setValue({ everyday: true, weekdays: [] });
    controls.hours.choose(numbersOf(entry?.hours));
    this.keepAsFilled();
  }

  override get shownAccount(): number | null {
    return this.selectedAccountSettings?.accountId ?? null;
  }

  get channel(): BalanceNotificationEntry | null {
    return this.selectedAccountSettings;
  }

  get isSavable(): boolean {
    return mayEdit('notificationsBalance') && mayEditEntry(this.selectedAccountSettings);
  }

  get request() {
    const accountId = this.shownAccount;
    return saveBalanceNotifications(new BalanceNotificationEntry({ ...this.delivery, accountId }));
  }

  get summary(): Summary {
    return new Map([
      accountSummary(this.shownAccount),
      ['Stan salda', this.isOn ? 'Włączone' : 'Wyłączone'],
      ...(this.isOn ? this.scheduleSummary : []),
    ]);
  }
}
