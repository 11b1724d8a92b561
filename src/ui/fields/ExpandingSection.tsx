import type { ReactNode } from 'react';
import css from './ExpandingSection.module.css';

interface ExpandingSectionProps {
  isOpen: boolean;
  className?: string;
  children: ReactNode;
}

/** Shows or hides a part of a page; what is hidden keeps its state, but neither finger nor key reaches it. */
export function ExpandingSection({ isOpen, className = '', children }: ExpandingSectionProps) {
  return (
    <div className={css.section} data-section={isOpen ? 'open' : 'closed'} inert={!isOpen}>
      <div className={css.clip}>
        <div className={className}>{children}</div>
      </div>
    </div>
  );
}
