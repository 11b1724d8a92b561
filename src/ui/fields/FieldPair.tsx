import type { ReactNode } from 'react';
import css from './FieldPair.module.css';

/** Two fields side by side, each half as wide as the others. A single one keeps its half. */
export function FieldPair({ children }: { children: ReactNode }) {
  return <div className={css.pair}>{children}</div>;
}
