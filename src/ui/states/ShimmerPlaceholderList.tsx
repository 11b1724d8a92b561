import { AppDivider } from '../layout/AppDivider.tsx';
import { ShimmerBar } from './ShimmerBar.tsx';
import css from './ShimmerPlaceholderList.module.css';

/** Stands for a part of a page that is on its way. */
export function ShimmerPlaceholderList({ rows = 2, className = '' }: { rows?: number; className?: string }) {
  return (
    <div className={className} role="status" aria-label="Wczytywanie">
      {Array.from({ length: rows }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: all rows are alike
        <ShimmerPlaceholderRow key={row} />
      ))}
    </div>
  );
}

function ShimmerPlaceholderRow() {
  return (
    <div aria-hidden="true">
      <ShimmerBar className={css.title} />
      <ShimmerBar className={css.text} />
      <AppDivider className={css.divider} />
    </div>
  );
}
