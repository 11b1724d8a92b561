import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { useOwnBloc } from '../../../core/bloc/hooks.ts';
import { NotificationSettingsBloc } from '../../../core/settings/notificationSettings.ts';
import type { NotificationSettings } from '../../../models/settings.ts';
import { AppTextButton } from '../../../ui/buttons/AppTextButton.tsx';
import { LabelledSwitchRow } from '../../../ui/fields/SwitchField.tsx';
import { formatAmountCompact } from '../../../ui/format/amount.ts';
import { useControl } from '../../../ui/forms/useControl.ts';
import { AclGuardedView } from '../../../ui/gates/AclRightsBuilder.tsx';
import { ScreenFrame } from '../../../ui/layout/ScreenFrame.tsx';
import { notifyWarning } from '../../../ui/notifications/notify.ts';
import { AccountSelectField } from '../../accounts/AccountSelectField.tsx';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { SettingsLoader } from '../SettingsLoader.tsx';
import { editBaseAmount } from './BaseAmountDialog.tsx';
import { QuickPreviewSettingsForm } from './quickPreviewSettingsForm.ts';
import css from './QuickPreviewSettingsScreen.module.css';

const title = 'Podgląd środków i operacji';

/** The customer chooses what whoever holds his phone may see. */
export function QuickPreviewSettingsScreen() {
  const section = blocProvider.get(NotificationSettingsBloc);
  return (
    <ScreenFrame title={title} className={css.page}>
      <SettingsLoader sections={[section]}>{(stored) => <Settings stored={stored} />}</SettingsLoader>
    </ScreenFrame>
  );
}

function Settings({ stored }: { stored: NotificationSettings }) {
  const form = useOwnBloc(() => new QuickPreviewSettingsForm(stored));
  const { accountId, balancePercent, balanceAmount, balanceMaxAmount, history, orders } = form.controls;
  const currency = accountBloc().findById(useControl(accountId)?.value ?? null)?.currency ?? '';
  const showsPercentage = useControl(balancePercent)?.value === true;
  const baseAmount = `${formatAmountCompact(useControl(balanceMaxAmount)?.value)} ${currency}`;
  const save = () => void form.save();

  function switchPercentage(isOn: boolean): void {
    if (isOn) form.hidePercentage();
    else if (accountId.value === null) notifyWarning(title, 'Nie udało się pobrać rachunku.');
    else editBaseAmount(form, currency);
  }

  return (
    <>
      <AccountSelectField control={accountId} onChanged={save} />
      <LabelledSwitchRow
        control={balancePercent}
        description="Pokazuj wartość procentową dostępnych środków na ekranie bez logowania."
        onPress={switchPercentage}
      />
      {showsPercentage && (
        <AppTextButton
          className={css.baseAmount}
          label={`KWOTA BAZOWA: ${baseAmount.replaceAll(' ', '\u00a0')}`}
          onPress={() => editBaseAmount(form, currency)}
        />
      )}
      <LabelledSwitchRow
        control={balanceAmount}
        description="Pokazuj dokładną kwotę dostępnych środków na ekranie bez logowania."
        onChanged={save}
      />
      <LabelledSwitchRow
        control={history}
        description="Pokazuj ostatnie operacje na ekranie bez logowania."
        onChanged={save}
      />
      <AclGuardedView resource="corpo">
        <LabelledSwitchRow
          control={orders}
          description="Pokazuj ostatnie zlecenia na ekranie bez logowania."
          onChanged={save}
        />
      </AclGuardedView>
    </>
  );
}
