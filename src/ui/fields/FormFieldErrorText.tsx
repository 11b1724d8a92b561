import { useRef } from 'react';
import { typeset } from '../format/texts.ts';
import css from './FormFieldErrorText.module.css';

interface FormFieldErrorTextProps {
  id?: string;
  text: string | undefined;
  /** The customer is led to what is wrong with the fields that he has left out, and hears it there. */
  isLeftOut: boolean;
}

/** What is wrong with a field. Slides open under it, and is read out once the reader has finished a sentence. */
export function FormFieldErrorText({ id, text, isLeftOut }: FormFieldErrorTextProps) {
  // The last text stays while its line closes.
  const last = useRef(text);
  if (text !== undefined) last.current = text;
  return (
    <div
      className={css.line}
      data-open={text !== undefined || undefined}
      role={isLeftOut ? undefined : 'status'}
    >
      <div className={css.clip}>
        <p id={id} className={css.text}>
          {last.current && typeset(last.current)}
        </p>
      </div>
    </div>
  );
}
