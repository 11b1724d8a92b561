import { translate } from '../../core/translate.ts';
import { SuccessScreen } from '../../ui/states/SuccessScreen.tsx';

/** The bank has the message; its answer will come into the same list. */
export function BankMessageSentScreen() {
  return (
    <SuccessScreen
      header={translate('view_bank_message_create_success_send_label')}
      body={translate('view_bank_message_create_success_body_label')}
      backLabel={translate('view_bank_message_create_success_messages_button_label')}
    />
  );
}
