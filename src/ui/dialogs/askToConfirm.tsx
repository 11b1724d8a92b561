import { AppTextView } from '../text/AppTextView.tsx';
import { AppDialog } from './AppDialog.tsx';
import { showDialog } from './showDialog.ts';

interface Question {
  title: string;
  text?: string;
  /** What the button says that goes on, such as "USUŃ". */
  confirm: string;
  cancel?: string;
}

/** Asks before something that the customer may not want. */
export async function askToConfirm({ title, text, confirm, cancel = 'ANULUJ' }: Question): Promise<boolean> {
  const answer = await showDialog<boolean>((close) => (
    <AppDialog
      title={title}
      actions={[
        { label: cancel, onPress: () => close(false) },
        { label: confirm, onPress: () => close(true) },
      ]}
    >
      {text && <AppTextView as="p" text={text} size={14} />}
    </AppDialog>
  ));
  return answer === true;
}
