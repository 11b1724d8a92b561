import type { BlikTransaction } from '../../models/blik.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { formatEpochMillis } from '../../ui/format/dates.ts';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './BlikPaymentFacts.module.css';

interface BlikPaymentFactsProps {
  payment: BlikTransaction;
  /** The card has a colour of its own. */
  onColour?: boolean;
}

/** How much is paid, and to whom. */
export function BlikPaymentFacts({ payment, onColour = false }: BlikPaymentFactsProps) {
  const colour = onColour ? 'text-on-colour' : 'text-1';
  const quiet = { className: onColour ? css.quiet : '', colour: onColour ? colour : 'text-2' } as const;
  return (
    <>
      <div className={css.amount} data-signed>
        <AmountTextView
          amount={payment.amount}
          currency="PLN"
          size={34}
          weight={600}
          colour={colour}
          fit="center"
        />
      </div>
      <AppTextView {...quiet} text={payment.title} size={14} />
      <div className={css.merchant}>
        <AppTextLabel text={payment.merchantShortName} size={16} colour={colour} maxLines={2} />
        {linesOf(payment).map((line) => (
          <AppTextView key={line} {...quiet} text={line} maxLines={2} />
        ))}
      </div>
    </>
  );
}

function linesOf(payment: BlikTransaction): string[] {
  const { merchantCity, merchantAddress1, merchantAddress2, txType, goodsLine4, txDate } = payment;
  const address = [merchantAddress1, merchantAddress2].filter(Boolean).join(' ');
  const goods = txType === 'WEB_PURCHASE' ? goodsLine4 : null;
  const date = txDate && formatEpochMillis(txDate * 1000);
  const lines = [merchantCity, address, goods, date].filter((line): line is string => Boolean(line));
  return [...new Set(lines)];
}
