import type { ReactNode } from 'react';
import css from './FieldStack.module.css';

/** The fields of a form under one another, in the rhythm that all forms share. Rows of fields may stand in it, too. */
export function FieldStack({ className = '', children }: { className?: string; children: ReactNode }) {
  return <div className={`${css.stack} ${className}`}>{children}</div>;
}
