import type { ReactNode } from 'react';
import css from './BottomButtonBar.module.css';

/** Holds the links that every customer may need, logged in or not. */
export function BottomButtonBar({ children }: { children: ReactNode }) {
  return <div className={css.bar}>{children}</div>;
}
