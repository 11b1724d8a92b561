import { AppDivider } from '../layout/AppDivider.tsx';
import css from './Shimmer.module.css';

/** Stands for rows that are on their way. */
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
      <div className={`${css.shimmer} ${css.title}`} />
      <div className={`${css.shimmer} ${css.text}`} />
      <AppDivider className={css.divider} />
    </div>
  );
}
