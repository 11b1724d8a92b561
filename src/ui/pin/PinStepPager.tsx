import type { ReactNode } from 'react';
import css from './PinStepPager.module.css';

interface PinStepPagerProps {
  /** One for each code that the customer types in turn. */
  pages: readonly ReactNode[];
  page: number;
  /** The last digit is seen before the next code slides in; a code that has to be typed anew comes at once. */
  atOnce: boolean;
}

export function PinStepPager({ pages, page, atOnce }: PinStepPagerProps) {
  return (
    <div className={css.pager} aria-live="polite">
      <div
        className={css.track}
        style={{ translate: `${-100 * page}%`, transitionDelay: atOnce ? '0s' : undefined }}
      >
        {pages.map((content, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the pages never change places
          <div key={i} className={css.page} aria-hidden={i !== page}>
            {content}
          </div>
        ))}
      </div>
    </div>
  );
}
