import { pushScreen } from '../../core/navigation/navigation.ts';
import { FloatingButton } from '../../ui/buttons/FloatingButton.tsx';
import { NewBankMessageScreen } from './NewBankMessageScreen.tsx';
import css from './WriteMessageButton.module.css';

/** Stays in its place while the list under it scrolls. */
export function WriteMessageButton() {
  return (
    <div className={css.place}>
      <FloatingButton
        className={css.button}
        icon="send"
        label="Napisz"
        onPress={() => void pushScreen(<NewBankMessageScreen />)}
      />
    </div>
  );
}
