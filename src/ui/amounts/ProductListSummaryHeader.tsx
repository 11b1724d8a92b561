import { AmountTextView } from './AmountTextView.tsx';
import css from './ProductListSummaryHeader.module.css';

export interface SummaryAmount {
  amount: number | null;
  currency: string | null;
}

interface ProductListSummaryHeaderProps {
  title: string | null | undefined;
  amounts?: readonly SummaryAmount[] | null;
  /** Nobody knows yet whether there is a sum: only its room is there. */
  isComing?: boolean;
}

/** Opens a list of products with their sum in each currency. */
export function ProductListSummaryHeader({ title, amounts, isComing }: ProductListSummaryHeaderProps) {
  return (
    <div className={`${css.band} ${isComing ? css.coming : ''}`}>
      <h2 className={css.title}>{title}</h2>
      <div className={css.amounts}>
        {amounts?.map(({ amount, currency }) => (
          <AmountTextView key={currency} amount={amount} currency={currency} colour="text-on-colour" />
        ))}
      </div>
    </div>
  );
}
