import css from './PageDotRow.module.css';

/** Which of a carousel's pages shows. */
export function PageDotRow({ count, current }: { count: number; current: number }) {
  return (
    <div className={css.row} aria-hidden="true">
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: dots have no other names
        <span key={index} className={css.dot} data-current={index === current || undefined} />
      ))}
    </div>
  );
}
