import { SeparatedColumn } from '../../ui/layout/SeparatedColumn.tsx';
import css from './OperationRowsPlaceholder.module.css';

/** Stands for as many operations as are on their way, and takes the room that they will need. */
export function OperationRowsPlaceholder({ rows }: { rows: number }) {
  return (
    <div role="status" aria-label="Wczytywanie">
      <SeparatedColumn className={css.rows}>
        {Array.from({ length: rows }, (_, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: all rows are alike
          <div key={row} className={css.row}>
            <div className={css.icon} />
            <div className={css.who} />
            <div className={css.title} />
            <div className={css.note} />
            <div className={css.amount} />
          </div>
        ))}
      </SeparatedColumn>
    </div>
  );
}
