import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { NotificationSettingsBloc } from '../../../core/settings/notificationSettings.ts';
import { NotificationSettings } from '../../../models/settings.ts';
import { FormControlGroup } from '../../../ui/forms/formControlGroup.ts';
import { FormFieldControl } from '../../../ui/forms/formFieldControl.ts';
import { FormValidators } from '../../../ui/forms/validators.ts';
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

function fieldsFor(stored: NotificationSettings) {
  const flag = (label: string, value: boolean | null) => new FormFieldControl<boolean>({ label, value });
  const options = accountBloc().current.flatMap(({ accountId, friendlyName }) =>
    accountId === null ? [] : { value: accountId, label: friendlyName },
  );
  return {
    accountId: new FormFieldControl<number>({ options, value: stored.accountId }),
    balancePercent: flag('Procentowy podgląd środków', stored.balancePercentEnabled),
    balanceAmount: flag('Podgląd dokładnej kwoty', stored.balanceAmountEnabled),
    balanceMaxAmount: new FormFieldControl<string>({
      value: String(stored.balanceMaxAmount ?? usualBaseAmount),
    }),
    history: flag('Podgląd ostatnich operacji', stored.historyEnabled),
    orders: flag('Podgląd ostatnich zleceń', stored.ordersEnabled),
  };
}

/** What the login screen shows of one account. There is no button to send it: each change is saved at once. */
export class QuickPreviewSettingsForm extends FormControlGroup<ReturnType<typeof fieldsFor>> {
  private saves = 0;
  /** What whoever holds the phone can see, whatever the customer has just turned. */
  private holding = this.value;

  constructor(stored: NotificationSettings) {
    super(fieldsFor(stored), {});
  }

  /** Where the last change cannot be saved, all switches go back to what holds. */
  async save(): Promise<boolean> {
    const { value } = this;
    const save = ++this.saves;
    const { accountId, balancePercent, balanceAmount, balanceMaxAmount, history, orders } = value;
    const isSaved = await blocProvider.get(NotificationSettingsBloc).save(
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
    if (isSaved) this.holding = value;
    else if (save === this.saves) this.setValue(this.holding);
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
