import { AppTextView } from '../text/AppTextView.tsx';
import css from './PageDotRow.module.css';

/** As many dots as have room on the smallest phones. */
const most = 20;

/** Which of a carousel's pages shows. */
export function PageDotRow({ count, current }: { count: number; current: number }) {
  return (
    <div className={css.row} aria-hidden="true">
      {count > most ? (
        <AppTextView text={`${current + 1} z ${count}`} colour="text-2" />
      ) : (
        Array.from({ length: count }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: dots have no other names
          <span key={index} className={css.dot} data-current={index === current || undefined} />
        ))
      )}
    </div>
  );
}
