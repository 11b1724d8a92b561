import { Button } from 'react-aria-components/Button';
import { typeset } from '../format/texts.ts';
import type { Colour } from '../theme/colour.ts';
import { type Deciding, refuseHaste } from './refuseHaste.ts';
import css from './AppTextButton.module.css';
import hit from './target.module.css';

interface AppTextButtonProps extends Deciding {
  label: string | null | undefined;
  /** Without it the button looks the same and does nothing. */
  onPress?: (() => void) | null;
  size?: 10 | 12 | 14;
  colour?: Colour;
  className?: string;
}

/** Every action of a screen but its main one. */
export function AppTextButton(props: AppTextButtonProps) {
  const { label, onPress, size = 12, colour = 'button-9', decides, className = '' } = props;
  return (
    <Button
      ref={decides ? refuseHaste : undefined}
      className={`${hit.target} ${css.button} ${className}`}
      style={{ color: `var(--${colour})`, fontSize: size }}
      isDisabled={!onPress}
      onPress={() => onPress?.()}
    >
      {label && typeset(label)}
    </Button>
  );
}
