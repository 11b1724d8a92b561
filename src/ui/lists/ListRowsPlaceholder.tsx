import { AppDivider } from '../layout/AppDivider.tsx';
import { SeparatedColumn } from '../layout/SeparatedColumn.tsx';
import { ShimmerBar } from '../states/ShimmerBar.tsx';
import css from './ListRowsPlaceholder.module.css';

/** Stands for rows of a list that are on their way: an icon and two lines, as high as a row. */
export function ListRowsPlaceholder({ rows, rowHeight }: { rows: number; rowHeight: number }) {
  return (
    <div role="status" aria-label="Wczytywanie">
      <SeparatedColumn separator={<AppDivider inset />}>
        {Array.from({ length: rows }, (_, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: all rows are alike
          <div key={row} className={css.row} style={{ height: rowHeight }}>
            <ShimmerBar className={css.icon} />
            <ShimmerBar className={css.title} />
            <ShimmerBar className={css.text} />
          </div>
        ))}
      </SeparatedColumn>
    </div>
  );
}
