import { changeDoubt } from '../../core/settings/change.ts';
import type { SettingsSectionBloc } from '../../core/settings/settingsSection.ts';
import { useSettings } from '../../core/settings/useSettings.ts';
import type { SettingsValue } from '../../models/settings.ts';
import { SwitchRow } from '../../ui/fields/SwitchField.tsx';
import { notifyError } from '../../ui/notifications/notify.ts';

type SwitchedValue = SettingsValue & { readonly inDoubt?: boolean | null };

interface SettingsSwitchRowProps {
  title: string;
  description: string;
  section: SettingsSectionBloc<SwitchedValue>;
  isDisabled?: boolean;
  /** Saves what the customer wants, or opens the screen that does. Answers false when it is not saved. */
  onChange: (enabled: boolean) => unknown;
}

/** Switches a section of the settings on and off. It shows what holds, so it turns once that is saved. */
export function SettingsSwitchRow(props: SettingsSwitchRowProps) {
  const { title, description, section, isDisabled, onChange } = props;
  const value = useSettings(section) ?? section.defaultValue;

  async function change(enabled: boolean): Promise<void> {
    if ((await onChange(enabled)) === false) notifyError(title, 'Nie udało się zapisać zmiany.');
  }

  return (
    <SwitchRow
      label={title}
      description={description}
      warning={value.inDoubt ? changeDoubt : null}
      isSelected={value.enabled === true}
      isDisabled={isDisabled}
      onChange={(enabled) => void change(enabled)}
    />
  );
}
