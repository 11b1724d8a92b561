import type { CSSProperties } from 'react';
import { Button } from 'react-aria-components/Button';
import { typeset } from '../format/texts.ts';
import type { Colour } from '../theme/colour.ts';
import { type Deciding, refuseHaste } from './refuseHaste.ts';
import css from './AppFilledButton.module.css';

export interface AppFilledButtonProps extends Deciding {
  label: string;
  /** Without it the button is disabled. */
  onPress?: (() => void) | null;
  /** For actions that must stand out, such as deleting. */
  colour?: Colour;
  className?: string;
}

/** The one main action of a screen. */
export function AppFilledButton({ label, onPress, colour, decides, className = '' }: AppFilledButtonProps) {
  return (
    <Button
      ref={decides ? refuseHaste : undefined}
      className={`${css.button} ${className}`}
      style={colour && ({ '--fill': `var(--${colour})` } as CSSProperties)}
      isDisabled={!onPress}
      onPress={() => onPress?.()}
    >
      {typeset(label)}
    </Button>
  );
}
