import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { Icon } from '../icons/Icon.tsx';
import { PageDotRow } from './PageDotRow.tsx';
import type { CarouselState } from './useCarousel.ts';
import css from './PageSteps.module.css';

interface PageStepsProps {
  state: CarouselState;
  /** What a page shows, as in "Następny produkt". */
  noun: string;
  /** What each page is called. */
  names: readonly (string | null)[];
}

/** The dots of a carousel between two arrows, for those who do not swipe. */
export function PageSteps({ state, noun, names }: PageStepsProps) {
  const { pages, current, step } = state;
  const count = pages.length;
  if (count < 2) return null;
  return (
    <div className={css.row}>
      <button type="button" className={css.arrow} aria-label={`Poprzedni ${noun}`} onClick={() => step(-1)}>
        <Icon name="chevron-left" size={12} />
      </button>
      <PageDotRow count={count} current={current} />
      <VisuallyHidden role="status">{`${names[current] ?? noun}, ${current + 1} z ${count}`}</VisuallyHidden>
      <button type="button" className={css.arrow} aria-label={`Następny ${noun}`} onClick={() => step(1)}>
        <Icon name="chevron-right" size={12} />
      </button>
    </div>
  );
}
