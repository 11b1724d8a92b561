import { AmountTextView } from '../amounts/AmountTextView.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import css from './AmountRow.module.css';

interface AmountRowProps {
  label: string;
  amount: number | null;
  currency: string | null;
  size?: number;
  weight?: 400 | 500 | 600;
}

/** One sum of a product: what it is at one end, how much at the other. */
export function AmountRow({ label, amount, currency, size = 14, weight = 500 }: AmountRowProps) {
  return (
    <div className={css.row}>
      <AppTextView text={label} size={Math.min(size, 14)} colour="text-2" />
      <AmountTextView
        className={css.amount}
        amount={amount}
        currency={currency}
        size={size}
        weight={weight}
      />
    </div>
  );
}
