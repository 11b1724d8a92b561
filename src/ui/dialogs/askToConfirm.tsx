import { AppDialog } from './AppDialog.tsx';
import { showDialog } from './showDialog.ts';

interface Question {
  title: string;
  text?: string;
  /** What the button says that goes on, such as "USUŃ". */
  confirm: string;
  cancel?: string;
  /** The question comes by itself and tells something: no hasty press closes it unread. */
  isNews?: boolean;
  /** Closes it when there is nothing to ask any more. */
  isOver?: Promise<unknown>;
}

/** Asks before something that the customer may not want. */
export async function askToConfirm(question: Question): Promise<boolean> {
  const { title, text, confirm, cancel = 'ANULUJ', isNews, isOver } = question;
  const answer = await showDialog<boolean>((close) => {
    void isOver?.then(() => close());
    return (
      <AppDialog
        title={title}
        text={text}
        isDismissable={!isNews}
        actions={[
          { label: cancel, decides: isNews, onPress: () => close(false) },
          { label: confirm, decides: true, onPress: () => close(true) },
        ]}
      />
    );
  });
  return answer === true;
}
