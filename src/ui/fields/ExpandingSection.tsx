import { type ReactNode, useState } from 'react';
import css from './ExpandingSection.module.css';

interface ExpandingSectionProps {
  isOpen: boolean;
  className?: string;
  children: ReactNode;
}

/**
 * Shows or hides a part of a page. It is drawn when it first opens; hidden again, it keeps its state, but neither finger
 * nor key reaches it.
 */
export function ExpandingSection({ isOpen, className = '', children }: ExpandingSectionProps) {
  const [isDrawn, setDrawn] = useState(isOpen);
  if (isOpen && !isDrawn) setDrawn(true);
  return (
    <div className={css.section} data-section={isOpen ? 'open' : 'closed'} inert={!isOpen}>
      <div className={css.clip}>
        <div className={className}>{isDrawn && children}</div>
      </div>
    </div>
  );
}
