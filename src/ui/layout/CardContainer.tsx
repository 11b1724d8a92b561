import type { ReactNode } from 'react';
import css from './CardContainer.module.css';
import surface from './raised.module.css';

/** A box raised over the page, for what opens something or stands apart from the page's flow. */
export function CardContainer({ className = '', children }: { className?: string; children: ReactNode }) {
  return <div className={`${surface.raised} ${css.card} ${className}`}>{children}</div>;
}
