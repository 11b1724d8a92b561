import type { ReactNode } from 'react';
import { InfoTextRow } from '../text/InfoTextRow.tsx';
import css from './DetailsSection.module.css';

/** A part of a details screen: its heading, and under it entries such as `LabelValueRow`. */
export function DetailsSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section>
      <InfoTextRow text={title} />
      <div className={css.content}>{children}</div>
    </section>
  );
}

/** What stands over all sections: a product's number, its sums. */
export function DetailsBlock({ children }: { children: ReactNode }) {
  return <div className={css.block}>{children}</div>;
}

/** Two entries in one line; the second is aligned to the end. */
export function DetailsPair({ children }: { children: ReactNode }) {
  return <div className={css.pair}>{children}</div>;
}
