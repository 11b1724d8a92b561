import { keepTogether } from '../format/texts.ts';
import type { Colour } from '../theme/colour.ts';
import css from './FieldNoteText.module.css';

interface FieldNoteTextProps {
  id?: string;
  text: string | null | undefined;
  colour?: Colour;
}

/** A remark on what was chosen in the field above it. */
export function FieldNoteText({ id, text, colour = 'text-3' }: FieldNoteTextProps) {
  return (
    <p id={id} className={css.note} style={{ color: `var(--${colour})` }}>
      {text && keepTogether(text)}
    </p>
  );
}
