import { Icon } from '../icons/Icon.tsx';
import { PageDotRow } from './PageDotRow.tsx';
import css from './PageSteps.module.css';

interface PageStepsProps {
  count: number;
  current: number;
  onChange: (index: number) => void;
  /** What a page shows, as in "Następny produkt". */
  noun: string;
}

/** The dots of a carousel between two arrows, for those who do not swipe. */
export function PageSteps({ count, current, onChange, noun }: PageStepsProps) {
  if (count < 2) return null;
  const step = (by: number) => onChange((current + by + count) % count);
  return (
    <div className={css.row}>
      <button type="button" className={css.arrow} aria-label={`Poprzedni ${noun}`} onClick={() => step(-1)}>
        <Icon name="chevron-left" size={12} />
      </button>
      <PageDotRow count={count} current={current} />
      <button type="button" className={css.arrow} aria-label={`Następny ${noun}`} onClick={() => step(1)}>
        <Icon name="chevron-right" size={12} />
      </button>
    </div>
  );
}
