import type { ReactNode } from 'react';
import css from './BottomButtonBar.module.css';

/** The links at the foot of the login screen, which every customer may need. */
export function BottomButtonBar({ children }: { children: ReactNode }) {
  return <footer className={css.bar}>{children}</footer>;
}
