import { Picture } from '../pictures/Picture.tsx';
import css from './pins.module.css';

const size = { width: 36, height: 45 };

/** A branch or a cash machine, in the picture of the theme. */
export function PicturePin({ path }: { path: string }) {
  return (
    <div className={css.pin}>
      <Picture path={path} {...size} />
    </div>
  );
}

/** Where the customer is, or any place that has no picture. */
export function PlainPin() {
  return (
    <div className={css.pin}>
      <svg viewBox="0 0 44 56" {...size} aria-hidden="true">
        <path
          className={css.plain}
          d="M22 54C13 44 3 34 3 21.5A19 19 0 0 1 41 21.5C41 34 31 44 22 54Z"
          strokeWidth="2.5"
          strokeLinejoin="round"
        />
        <circle className={css.dot} cx="22" cy="21.5" r="8" />
      </svg>
    </div>
  );
}
