import { translate } from '../../core/translate.ts';
import { openRecipientDetails } from './RecipientDetailsScreen.tsx';
import { RecipientTabs } from './RecipientTabs.tsx';

/** The customer's address book. */
export function RecipientsListScreen() {
  return (
    <RecipientTabs title={translate('view_recipients_list_app_bar_label')} onChoose={openRecipientDetails} />
  );
}
