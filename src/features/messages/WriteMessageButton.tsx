import { Button } from 'react-aria-components/Button';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { NewBankMessageScreen } from './NewBankMessageScreen.tsx';
import css from './WriteMessageButton.module.css';

/** Stays in its place while the list under it scrolls. */
export function WriteMessageButton() {
  return (
    <div className={css.place}>
      <Button className={css.button} onPress={() => void pushScreen(<NewBankMessageScreen />)}>
        <Icon name="send" size={22} />
        Napisz
      </Button>
    </div>
  );
}
