import { typeset } from '../format/texts.ts';
import css from './FieldNoteText.module.css';

interface FieldNoteTextProps {
  id?: string;
  text: string | null | undefined;
}

/** A remark on what was chosen in the field above it. */
export function FieldNoteText({ id, text }: FieldNoteTextProps) {
  return (
    <p id={id} className={css.note}>
      {text && typeset(text)}
    </p>
  );
}
