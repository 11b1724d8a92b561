import { Button } from 'react-aria-components/Button';
import { Icon, type IconName } from '../../ui/icons/Icon.tsx';
import css from './AppIconLabelButton.module.css';

interface AppIconLabelButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

/** Lies over the camera's picture, and can be read whatever that shows. */
export function AppIconLabelButton({ icon, label, onPress }: AppIconLabelButtonProps) {
  return (
    <Button className={css.button} onPress={onPress}>
      <Icon name={icon} size={24} />
      {label}
    </Button>
  );
}
