import { CountBadge } from '../marks/CountBadge.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import { AmountTextView } from './AmountTextView.tsx';
import type { SummaryAmount } from './ProductListSummaryHeader.tsx';
import css from './ListSummaryHeader.module.css';

interface ListSummaryHeaderProps {
  title: string;
  count?: number | null;
  caption?: string;
  amounts?: readonly SummaryAmount[] | null;
  className?: string;
}

/** Opens a list with how many entries it has and what they come to. */
export function ListSummaryHeader({
  title,
  count,
  caption,
  amounts,
  className = '',
}: ListSummaryHeaderProps) {
  return (
    <div className={`${css.header} ${className}`}>
      <div className={css.title}>
        <AppTextLabel as="h2" text={title} size={18} />
        {typeof count === 'number' && <CountBadge count={count} large />}
      </div>
      {amounts && amounts.length > 0 && (
        <div className={css.totals}>
          <AppTextView text={caption} colour="text-2" />
          <div className={css.amounts}>
            {amounts.map(({ amount, currency }) => (
              <AmountTextView key={currency} amount={amount} currency={currency} />
            ))}
          </div>
        </div>
      )}
    </div>
  );
}
