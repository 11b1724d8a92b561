import type { ReactNode } from 'react';
import { AppInkWell } from '../buttons/AppInkWell.tsx';
import css from './TappableDetailRow.module.css';

interface TappableDetailRowProps {
  leading?: ReactNode;
  title: ReactNode;
  /** Beside the title, as a rule a `RowChevron`. */
  trailing?: ReactNode;
  onPress?: (() => void) | null;
  className?: string;
  /** Under the title. */
  children?: ReactNode;
}

/** The entry of a list that opens something. */
export function TappableDetailRow(props: TappableDetailRowProps) {
  const { leading, title, trailing, onPress, className = '', children } = props;
  return (
    <AppInkWell className={`${css.row} ${className}`} onPress={onPress}>
      <span className={css.line}>
        {leading && <span className={css.leading}>{leading}</span>}
        <span className={css.body}>
          <span className={css.head}>
            <span className={css.title}>{title}</span>
            {trailing}
          </span>
          {children}
        </span>
      </span>
    </AppInkWell>
  );
}
