import css from './PinCodeRow.module.css';

interface PinCodeRowProps {
  code: string;
  length: number;
  masked: boolean;
  /** After each group stands a gap. */
  groups?: readonly number[];
}

/**
 * One place for each digit. Shown digits are drawn by the style sheet, so that they stand neither in the page's
 * text nor in what a screen reader gets.
 */
export function PinCodeRow({ code, length, masked, groups = [] }: PinCodeRowProps) {
  const ends = groups.map((_, i) => groups.slice(0, i + 1).reduce((sum, size) => sum + size, 0));
  return (
    <div className={css.row} aria-hidden="true">
      {Array.from({ length }, (_, i) => (
        <span
          // biome-ignore lint/suspicious/noArrayIndexKey: the place is all that a digit is known by
          key={i}
          className={css.place}
          data-filled={i < code.length || undefined}
          data-shown={(i < code.length && !masked) || undefined}
          data-gap={(i + 1 < length && ends.includes(i + 1)) || undefined}
          style={i < code.length && !masked ? { counterReset: `digit ${code[i]}` } : undefined}
        />
      ))}
    </div>
  );
}
