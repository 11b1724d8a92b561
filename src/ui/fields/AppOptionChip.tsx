import type { ReactNode } from 'react';
import { ToggleButton } from 'react-aria-components/ToggleButton';
import css from './AppOptionChip.module.css';

interface AppOptionChipProps {
  isSelected: boolean;
  onPress: () => void;
  isDisabled?: boolean;
  className?: string;
  children: ReactNode;
}

/** One of several choices that stand side by side. */
export function AppOptionChip({ onPress, className = '', ...chip }: AppOptionChipProps) {
  return <ToggleButton {...chip} className={`${css.chip} ${className}`} onChange={onPress} />;
}
