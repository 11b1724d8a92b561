import { pushScreen } from '../../core/navigation/navigation.ts';
import { FloatingButton } from '../../ui/buttons/FloatingButton.tsx';
import { useAwaited } from '../../ui/gates/useAwaited.ts';
import { NewRecipientScreen } from './NewRecipientScreen.tsx';
import { canSaveRecipients } from './newRecipientMenu.tsx';
import css from './AddRecipientButton.module.css';

/** Stays in its place while the recipients under it scroll. */
export function AddRecipientButton() {
  const canSave = useAwaited(canSaveRecipients);
  if (!canSave?.value) return null;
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
