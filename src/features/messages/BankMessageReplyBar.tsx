import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { ErrorMessageView } from '../../ui/states/ErrorMessageView.tsx';
import type { BankMessageReplyForm } from './bankMessageReplyBloc.ts';
import css from './BankMessageReplyBar.module.css';

interface BankMessageReplyBarProps {
  form: BankMessageReplyForm;
  /** Whether the bank takes answers in this thread. */
  isAllowed: boolean;
  /** Missing until the thread is there. */
  onSend: (() => void) | null;
}

/** Where the customer answers. */
export function BankMessageReplyBar({ form, isAllowed, onSend }: BankMessageReplyBarProps) {
  if (!isAllowed)
    return (
      <div className={css.bar}>
        <ErrorMessageView
          header="Brak uprawnień"
          message="Brak uprawnień do tworzenia wiadomości. Jeżeli problem będzie się powtarzał, skontaktuj się z bankiem w celu weryfikacji przyczyny."
        />
      </div>
    );
  return (
    <div className={css.bar}>
      <TextInputField
        className={css.field}
        control={form.controls.message}
        maxLines={3}
        showClearButton={false}
        showCounter={false}
      />
      <AppIconButton className={css.send} icon="send" size={22} label="Wyślij" onPress={onSend} />
    </div>
  );
}
