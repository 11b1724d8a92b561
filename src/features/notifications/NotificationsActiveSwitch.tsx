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

interface SwitchedForm {
  readonly controls: { readonly active: FormFieldControl<boolean> };
  readonly channel: NotificationChannel | null;
}

/** Turns one kind of notifications on and off. It asks before this phone takes the place of another channel. */
export const NotificationsActiveSwitch = ({ form }: { form: SwitchedForm }) => (
  <LabelledSwitchRow control={form.controls.active} onPress={() => void turnNotifications(form)} />
);

/** Turns at once: while the customer thinks about the question, no reload may replace the form. */
export async function turnNotifications({ controls: { active }, channel }: SwitchedForm): Promise<void> {
  active.enter(!active.value);
  if (active.value && !(await mayReplace(channel))) active.enter(false);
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
