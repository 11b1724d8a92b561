import type { ReactNode } from 'react';
import { AmountTextView } from '../amounts/AmountTextView.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import type { Colour } from '../theme/colour.ts';
import css from './AmountRow.module.css';

/** One line about a product: what it is at one end, what it says at the other. */
export function SummaryRow({ label, size, children }: { label: string; size: number; children: ReactNode }) {
  return (
    <div className={css.row}>
      <AppTextView text={label} size={Math.min(size, 14)} colour="text-2" />
      {children}
    </div>
  );
}

interface AmountRowProps {
  label: string;
  amount: number | null;
  currency: string | null;
  size?: number;
  weight?: 400 | 500 | 600;
  colour?: Colour;
}

/** One sum of a product. */
export function AmountRow({ label, size = 14, ...sum }: AmountRowProps) {
  return (
    <SummaryRow label={label} size={size}>
      <AmountTextView {...sum} size={size} />
    </SummaryRow>
  );
}
