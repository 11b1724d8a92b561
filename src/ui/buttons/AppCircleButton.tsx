import { Button } from 'react-aria-components/Button';
import { Icon, type IconName } from '../icons/Icon.tsx';
import css from './AppCircleButton.module.css';

interface AppCircleButtonProps {
  icon: IconName;
  /** Read out, as the button shows no word. */
  label: string;
  /** Without it the button is disabled. */
  onPress?: (() => void) | null;
}

export function AppCircleButton({ icon, label, onPress }: AppCircleButtonProps) {
  return (
    <Button className={css.button} aria-label={label} isDisabled={!onPress} onPress={() => onPress?.()}>
      <Icon name={icon} size={24} />
    </Button>
  );
}
