import { pushScreen } from '../../core/navigation/navigation.ts';
import { FloatingButton } from '../../ui/buttons/FloatingButton.tsx';
import { NewRecipientScreen } from './NewRecipientScreen.tsx';
import css from './AddRecipientButton.module.css';

/** Stays in its place while the recipients under it scroll. */
export function AddRecipientButton() {
  return (
    <div className={css.place}>
      <FloatingButton
        className={css.button}
        icon="plus"
        label="Dodaj"
        onPress={() => void pushScreen(<NewRecipientScreen />)}
      />
    </div>
  );
}
