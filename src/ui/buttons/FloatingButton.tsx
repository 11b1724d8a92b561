import { Button } from 'react-aria-components/Button';
import { Icon, type IconName } from '../icons/Icon.tsx';
import css from './FloatingButton.module.css';

interface FloatingButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  /** Places the button. */
  className?: string;
}

/** The one thing to do with a whole list: it lies over the rows. */
export function FloatingButton({ icon, label, onPress, className = '' }: FloatingButtonProps) {
  return (
    <Button className={`${css.button} ${className}`} onPress={onPress}>
      <Icon name={icon} size={24} />
      {label}
    </Button>
  );
}
