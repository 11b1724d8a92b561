import type { ReactNode } from 'react';
import { Button } from 'react-aria-components/Button';
import { Icon, type IconName } from '../icons/Icon.tsx';
import css from './AppIconButton.module.css';

interface AppIconButtonProps {
  icon: IconName;
  /** Read out, as the button shows no word. */
  label: string;
  /** Without it the button is disabled. */
  onPress?: (() => void) | null;
  size?: number;
  className?: string;
  /** A mark laid over the icon. */
  children?: ReactNode;
}

/** A tool: back, filter, clear. The icon is small, the place to hit is not. */
export function AppIconButton({
  icon,
  label,
  onPress,
  size = 24,
  className = '',
  children,
}: AppIconButtonProps) {
  return (
    <Button
      className={`${css.button} ${className}`}
      aria-label={label}
      isDisabled={!onPress}
      onPress={() => onPress?.()}
    >
      <Icon name={icon} size={size} />
      {children}
    </Button>
  );
}
