import { AppDivider } from '../layout/AppDivider.tsx';
import { ShimmerBar } from './ShimmerBar.tsx';
import css from './ShimmerPlaceholderList.module.css';

/** Stands for a part of a page that is on its way. */
export function ShimmerPlaceholderList() {
  return (
    <div role="status" aria-label="Wczytywanie">
      <ShimmerPlaceholderRow />
      <ShimmerPlaceholderRow />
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
