import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { NotificationSettingsBloc } from '../../../core/settings/notificationSettings.ts';
import { SettingsSavedState, SettingsSaveFailedState } from '../../../core/settings/settingsSection.ts';
import { NotificationSettings } from '../../../models/settings.ts';
import { FormControlGroup } from '../../../ui/forms/formControlGroup.ts';
import { FormFieldControl } from '../../../ui/forms/formFieldControl.ts';
import { FormValidators } from '../../../ui/forms/validators.ts';
import { notifyError } from '../../../ui/notifications/notify.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';

const usualBaseAmount = '10000';

/** Where the customer types the sum of which the percentage is one. */
export const baseAmountField = (value: string | null) =>
  new FormFieldControl<string>({
    label: 'KWOTA BAZOWA',
    required: true,
    value,
    validators: [FormValidators.integer, FormValidators.min(1000, true), FormValidators.max(10_000_000)],
  });

/** What the fields hold while the phone keeps this. */
const valuesOf = (stored: NotificationSettings) => ({
  accountId: stored.accountId,
  balancePercent: stored.balancePercentEnabled,
  balanceAmount: stored.balanceAmountEnabled,
  balanceMaxAmount: String(stored.balanceMaxAmount ?? usualBaseAmount),
  history: stored.historyEnabled,
  orders: stored.ordersEnabled,
});

function fieldsFor(stored: NotificationSettings) {
  const values = valuesOf(stored);
  const flag = (label: string, value: boolean | null) => new FormFieldControl<boolean>({ label, value });
  const options = accountBloc().current.flatMap(({ accountId, friendlyName }) =>
    accountId === null ? [] : { value: accountId, label: friendlyName },
  );
  return {
    accountId: new FormFieldControl<number>({ options, value: values.accountId }),
    balancePercent: flag('Procentowy podgląd środków', values.balancePercent),
    balanceAmount: flag('Podgląd dokładnej kwoty', values.balanceAmount),
    balanceMaxAmount: new FormFieldControl<string>({ value: values.balanceMaxAmount }),
    history: flag('Podgląd ostatnich operacji', values.history),
    orders: flag('Podgląd ostatnich zleceń', values.orders),
  };
}

/**
 * What the login screen shows of one account. There is no button to send it: each change is saved at once, and when the
 * last one has ended, all switches show what holds.
 */
export class QuickPreviewSettingsForm extends FormControlGroup<ReturnType<typeof fieldsFor>> {
  private readonly section = blocProvider.get(NotificationSettingsBloc);
  private readonly outcomes = this.section.stateStream.subscribe((state) => {
    const isOutcome = state instanceof SettingsSavedState || state instanceof SettingsSaveFailedState;
    if (isOutcome) this.setValue(valuesOf(state.value));
  });

  constructor(stored: NotificationSettings) {
    super(fieldsFor(stored), {});
  }

  override dispose(): void {
    super.dispose();
    this.outcomes.unsubscribe();
  }

  /** Who has left the page reads a failure, too: what he has hidden may be in sight again. */
  async save(): Promise<boolean> {
    const { accountId, balancePercent, balanceAmount, balanceMaxAmount, history, orders } = this.value;
    const isSaved = await this.section.save(
      new NotificationSettings({
        enabled: [balancePercent, balanceAmount, history, orders].includes(true),
        balancePercentEnabled: balancePercent,
        balanceAmountEnabled: balanceAmount,
        balanceMaxAmount: Number(balanceMaxAmount),
        accountId,
        historyEnabled: history,
        ordersEnabled: orders,
      }),
    );
    const { currentState } = this.section;
    if (currentState instanceof SettingsSaveFailedState) notifyError('Podgląd środków', currentState.message);
    return isSaved;
  }

  showPercentage(baseAmount: string | null): void {
    this.setValue({ balancePercent: true, balanceMaxAmount: baseAmount });
    void this.save();
  }

  /** Forgets the base amount with it. */
  hidePercentage(): void {
    this.setValue({ balancePercent: false, balanceMaxAmount: usualBaseAmount });
    void this.save();
  }
}
