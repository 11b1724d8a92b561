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
export async function askToConfirm(question: Question): Promise<boolean> {
  const { title, text, confirm, cancel = 'ANULUJ' } = question;
  const answer = await showDialog<boolean>((close) => (
    <AppDialog
      title={title}
      text={text}
      actions={[
        { label: cancel, onPress: () => close(false) },
        { label: confirm, decides: true, onPress: () => close(true) },
      ]}
    />
  ));
  return answer === true;
}
