import { type ResultMark, resultColours } from './resultMark.ts';
import css from './SuccessIcon.module.css';

const signs: Readonly<Record<ResultMark, string>> = {
  done: 'M46 77.5 66 97.5 106 57',
  waiting: 'M75 40V77L98 92',
  failed: 'M54 54 96 96M96 54 54 96',
  unknown: 'M57 62a18 18 0 1 1 26 16c-6 3-8 6-8 12M75 105v.1',
};

interface SuccessIconProps {
  /** The sign in the mark: a tick only for what has succeeded. */
  mark?: ResultMark;
  className?: string;
}

/** The large tick of a result: half the screen wide, or as high as there is room. */
export function SuccessIcon({ mark = 'done', className = '' }: SuccessIconProps) {
  return (
    <svg
      className={`${css.mark} ${className}`}
      style={{ color: `var(--${resultColours[mark]})` }}
      viewBox="0 0 195 195"
      aria-hidden="true"
    >
      <circle className={css.disc} cx="109" cy="109" r="86" />
      <circle cx="75" cy="75" r="72" strokeWidth="5.5" />
      <path d={signs[mark]} strokeWidth="7" />
    </svg>
  );
}
