import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import type { Colour } from '../../ui/theme/colour.ts';
import type { PaymentSummary } from './paymentKind.ts';
import css from './SplitSums.module.css';

interface SplitSumsProps {
  summary: Pick<PaymentSummary, 'amount' | 'currency' | 'splitPayment'>;
  colour?: Colour;
}

/** The tax on an invoice, and the whole invoice. */
export function SplitSums({ summary: { amount, currency, splitPayment }, colour }: SplitSumsProps) {
  const sum = (value: number | null | undefined) => (
    <AmountTextView amount={value} currency={currency} size={20} weight={600} colour={colour} fit="parent" />
  );
  return (
    <div className={css.sums}>
      <div className={css.sum}>
        <AppTextView text="Kwota VAT z faktury" colour={colour} />
        {sum(splitPayment?.vatAmount)}
      </div>
      <div className={css.sum}>
        <AppTextView text="Kwota brutto" colour={colour} />
        <div className={css.whole} data-signed>
          {sum(amount)}
        </div>
      </div>
    </div>
  );
}
