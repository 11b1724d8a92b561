import type { ReactNode } from 'react';
import { type Deciding, refuseHaste } from './refuseHaste.ts';
import css from './AppInkWell.module.css';

interface AppInkWellProps extends Deciding {
  /** Without it there is nothing to tap. */
  onPress?: (() => void) | null;
  /** What stands there cannot be tapped now. */
  isDisabled?: boolean;
  /** Read out in place of what it holds. */
  label?: string;
  className?: string;
  children: ReactNode;
}

/** Makes a whole row or card tappable. A plain button, as lists hold hundreds of them. */
export function AppInkWell(props: AppInkWellProps) {
  const { onPress, isDisabled, label, decides, className = '', children } = props;
  if (!onPress) return <div className={className}>{children}</div>;
  return (
    <button
      ref={decides ? refuseHaste : undefined}
      type="button"
      className={`${css.well} ${className}`}
      disabled={isDisabled}
      aria-label={label}
      onClick={() => onPress()}
    >
      {children}
    </button>
  );
}
