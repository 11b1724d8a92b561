import type { CSSProperties } from 'react';
import { translate } from '../../core/translate.ts';
import type { Colour } from '../theme/colour.ts';
import css from './NewBadgeChip.module.css';

interface NewBadgeChipProps {
  text?: string;
  /** Makes the chip pale, and colours its words: it then tells the kind or state of something. */
  colour?: Colour;
  /** For a chip that tells a screen reader nothing new: what stands beside it says the same. */
  'aria-hidden'?: true;
}

/** Marks what the customer has not seen yet, or says in a word what something is. */
export function NewBadgeChip({ text = translate('chip_new'), colour, ...hidden }: NewBadgeChipProps) {
  return (
    <span
      {...hidden}
      className={css.chip}
      data-pale={colour && true}
      style={colour && ({ '--chip': `var(--${colour})` } as CSSProperties)}
    >
      {text}
    </span>
  );
}
