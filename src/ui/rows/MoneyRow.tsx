import type { ReactNode } from 'react';
import { AmountTextView } from '../amounts/AmountTextView.tsx';
import { AppInkWell } from '../buttons/AppInkWell.tsx';
import type { Colour } from '../theme/colour.ts';
import css from './MoneyRow.module.css';

interface MoneyRowProps {
  icon: ReactNode;
  /** Whom it concerns, and what it is for. */
  children: ReactNode;
  /** Stands beside the sum. */
  note: ReactNode;
  amount: number | null;
  currency: string | null;
  colour?: Colour;
  onPress: () => void;
}

/** An operation, an order or the like in a list: texts beside an icon, and under them a note and the sum. */
export function MoneyRow({ icon, children, note, onPress, ...sum }: MoneyRowProps) {
  return (
    <AppInkWell className={css.row} onPress={onPress}>
      <span className={css.head}>
        <span className={css.icon}>{icon}</span>
        <span className={css.texts}>{children}</span>
      </span>
      <span className={css.foot}>
        {note}
        <AmountTextView className={css.amount} size={18} {...sum} />
      </span>
    </AppInkWell>
  );
}
