import { NotificationAccountField } from './NotificationAccountField.tsx';
import { NotificationOptions, NotificationTimes } from './NotificationOptions.tsx';
import { PushSettingsEditor } from './PushSettingsEditor.tsx';
import { PushBalanceSettingsBloc } from './pushSettingsBlocs.ts';

/** When the customer wants to hear what is on an account. */
export function PushBalanceSettingsScreen() {
  return (
    <PushSettingsEditor
      title="Stan salda"
      savedTitle="Ustawienia powiadomień o stanie salda zostały zapisane"
      settings={() => new PushBalanceSettingsBloc()}
    >
      {(form) => (
        <>
          <NotificationAccountField form={form} />
          <NotificationOptions form={form}>
            <NotificationTimes controls={form.controls} />
          </NotificationOptions>
        </>
      )}
    </PushSettingsEditor>
  );
}
