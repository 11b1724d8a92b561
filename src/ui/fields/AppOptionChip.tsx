import type { ReactNode } from 'react';
import { ToggleButton } from 'react-aria-components/ToggleButton';
import hit from '../buttons/target.module.css';
import css from './AppOptionChip.module.css';

interface AppOptionChipProps {
  isSelected: boolean;
  onPress: () => void;
  isDisabled?: boolean;
  className?: string;
  children: ReactNode;
}

/** For other buttons that look like a chip. */
export const chipClass = `${hit.target} ${css.chip}`;

/** One of several choices that stand side by side. */
export function AppOptionChip({ onPress, className = '', ...chip }: AppOptionChipProps) {
  return <ToggleButton {...chip} className={`${chipClass} ${className}`} onChange={onPress} />;
}
