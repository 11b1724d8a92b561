import type { ReactNode } from 'react';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import css from './LabelValueRow.module.css';

interface LabelValueRowProps {
  label: string | null | undefined;
  /** A text, or a view such as an amount. */
  value: ReactNode;
  align?: 'start' | 'end';
  className?: string;
}

/** One entry of a details list: what it is, over what it says. */
export function LabelValueRow({ label, value, align = 'start', className = '' }: LabelValueRowProps) {
  const isText = typeof value === 'string' || value === null || value === undefined;
  return (
    <div className={`${css.row} ${className}`} data-align={align}>
      <AppTextLabel text={label} align={align} />
      {isText ? <AppTextView text={value} size={14} align={align} /> : value}
    </div>
  );
}
