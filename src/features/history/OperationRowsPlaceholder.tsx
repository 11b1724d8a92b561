import { SeparatedColumn } from '../../ui/layout/SeparatedColumn.tsx';
import { ShimmerBar } from '../../ui/states/ShimmerBar.tsx';
import css from './OperationRowsPlaceholder.module.css';

/** Stands for as many operations as are on their way, and takes the room that they will need. */
export function OperationRowsPlaceholder({ rows }: { rows: number }) {
  return (
    <div role="status" aria-label="Wczytywanie">
      <SeparatedColumn className={css.rows}>
        {Array.from({ length: rows }, (_, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: all rows are alike
          <div key={row} className={css.row}>
            <ShimmerBar className={css.icon} />
            <ShimmerBar className={css.who} />
            <ShimmerBar className={css.title} />
            <ShimmerBar className={css.note} />
            <ShimmerBar className={css.amount} />
          </div>
        ))}
      </SeparatedColumn>
    </div>
  );
}
