import { Icon, type IconName } from '../icons/Icon.tsx';
import type { Colour } from '../theme/colour.ts';
import css from './AppIconView.module.css';

interface AppIconViewProps {
  name: IconName;
  colour?: Colour;
  size?: number;
  className?: string;
}

/** The icon of a thing, such as a product or an operation, with its disc. Tools have plain icons. */
export function AppIconView({ name, colour = 'accent', size = 28, className = '' }: AppIconViewProps) {
  return (
    <span
      className={`${css.icon} ${className}`}
      style={{ width: size * 1.2, height: size * 1.2, color: `var(--${colour})` }}
    >
      <Icon name={name} size={size} />
    </span>
  );
}
