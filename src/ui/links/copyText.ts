import { appLogger } from '../../core/log.ts';
import { translate } from '../../core/translate.ts';
import { writeClipboard } from '../../platform/clipboard.ts';
import { showSnackBar } from '../dialogs/snackBar.ts';

/** Copies a text and says so. The text itself is never logged: it may be a code or an account number. */
export async function copyText(text: string): Promise<void> {
  try {
    await writeClipboard(text);
    showSnackBar(translate('copied_to_clipboard_label'));
  } catch (error) {
    appLogger().severe('Error while copy :', error);
  }
}
