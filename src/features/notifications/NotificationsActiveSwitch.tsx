import { askToConfirm } from '../../ui/dialogs/askToConfirm.tsx';
import { LabelledSwitchRow } from '../../ui/fields/SwitchField.tsx';
import { textOrDashes } from '../../ui/format/texts.ts';
import type { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { isThisPhone, type NotificationChannel } from './pushNotificationForm.ts';

const channelNames = new Map([
  ['mobile', 'aplikacja na innym urządzeniu'],
  ['sms', 'SMS'],
  ['email', 'e-mail'],
]);

interface NotificationsActiveSwitchProps {
  form: {
    readonly controls: { readonly active: FormFieldControl<boolean> };
    readonly channel: NotificationChannel | null;
  };
}

/** Turns one kind of notifications on and off. It asks before this phone takes the place of another channel. */
export function NotificationsActiveSwitch({ form }: NotificationsActiveSwitchProps) {
  const { active } = form.controls;

  async function turn(wasOn: boolean): Promise<void> {
    active.setValue(!wasOn && (await mayReplace(form.channel)));
  }

  return <LabelledSwitchRow control={active} onPress={(wasOn) => void turn(wasOn)} />;
}

async function mayReplace(kept: NotificationChannel | null): Promise<boolean> {
  if (!kept?.channel || isThisPhone(kept)) return true;
  const name = textOrDashes(channelNames.get(kept.channel) ?? kept.channel);
  return askToConfirm({
    title: 'Zmiana kanału powiadomień',
    text: `Włączając powiadomienia w aplikacji mobilnej, zastępujesz aktualny sposób ich dostarczania (${name}).`,
    confirm: 'ROZUMIEM',
  });
}
