import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import type { SummaryAmount } from '../../ui/amounts/ProductListSummaryHeader.tsx';
import { CountBadge } from '../../ui/marks/CountBadge.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './ListSummaryHeader.module.css';

interface ListSummaryHeaderProps {
  title: string;
  count?: number | null;
  caption?: string;
  amounts?: readonly SummaryAmount[] | null;
}

/** Opens a list with how many entries it has and what they come to. */
export function ListSummaryHeader({ title, count, caption, amounts }: ListSummaryHeaderProps) {
  return (
    <div className={css.band}>
      <div className={css.title}>
        <AppTextLabel as="h2" text={title} size={18} colour="text-on-colour" />
        {typeof count === 'number' && <CountBadge className={css.count} count={count} large />}
      </div>
      {amounts && amounts.length > 0 && (
        <div className={css.totals}>
          <AppTextView text={caption} colour="text-on-colour" />
          {amounts.map(({ amount, currency }) => (
            <AmountTextView
              key={currency}
              amount={amount}
              currency={currency}
              size={16}
              colour="text-on-colour"
            />
          ))}
        </div>
      )}
    </div>
  );
}
