import type { Page } from '../../core/navigation/navigator.ts';
import { AppTextView } from '../text/AppTextView.tsx';
import { AppDialog } from './AppDialog.tsx';
import { showDialog } from './showDialog.ts';

interface Question {
  title: string;
  text?: string;
  /** What the button says that goes on, such as "USUŃ". */
  confirm: string;
  cancel?: string;
  /** Where it is not what the customer sees now. */
  page?: Page;
}

/** Asks before something that the customer may not want. */
export async function askToConfirm(question: Question): Promise<boolean> {
  const { title, text, confirm, cancel = 'ANULUJ', page } = question;
  const answer = await showDialog<boolean>(
    (close) => (
      <AppDialog
        title={title}
        actions={[
          { label: cancel, onPress: () => close(false) },
          { label: confirm, onPress: () => close(true) },
        ]}
      >
        {text && <AppTextView as="p" text={text} size={14} />}
      </AppDialog>
    ),
    page,
  );
  return answer === true;
}
