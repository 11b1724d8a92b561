import type { CSSProperties } from 'react';
import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { decimalsOf, formatAmount } from '../format/amount.ts';
import { fittingSize, widthInEms } from '../text/fit.ts';
import type { Colour } from '../theme/colour.ts';
import css from './AmountTextView.module.css';

interface AmountTextViewProps {
  amount: number | null | undefined;
  currency?: string | null;
  decimals?: number;
  size?: number;
  weight?: 300 | 400 | 500 | 600;
  currencySize?: number;
  currencyWeight?: 300 | 400 | 500 | 600;
  colour?: Colour;
  font?: 'body' | 'heading';
  /**
   * Takes the whole width, and a long sum gets smaller to fit into it. With "parent" it stands beside other things
   * in an inline-size container, and fits into that.
   */
  fit?: 'start' | 'center' | 'end' | 'parent';
  className?: string;
}

/** A sum and, smaller, its currency. It never breaks and is never cut. */
export function AmountTextView(props: AmountTextViewProps) {
  const {
    amount,
    decimals = decimalsOf(props.currency),
    size = 14,
    weight = 500,
    colour = 'text-1',
    font = 'body',
  } = props;
  const { currencySize = size * 0.7, currencyWeight = 300, fit, className = '' } = props;
  // A text of any length may come from the bank, and must not push the sum aside.
  const currency = props.currency?.slice(0, 10);
  const sum = formatAmount(amount, { decimals }) ?? '---';
  const currencyScale = currencySize / size;
  const isAlone = fit !== undefined && fit !== 'parent';
  const style: CSSProperties = {
    color: `var(--${colour})`,
    fontFamily: `var(--font-${font})`,
    fontSize: fit
      ? fittingSize(size, widthInEms(sum) + widthInEms(` ${currency ?? ''}`) * currencyScale)
      : size,
    fontWeight: weight,
  };
  const view = (
    <span className={`${css.amount} ${isAlone ? '' : className}`} style={style}>
      {sum.startsWith('- ') ? <Negative digits={sum.slice(2)} /> : sum}
      <span style={{ fontSize: `${currencyScale}em`, fontWeight: currencyWeight }}> {currency}</span>
    </span>
  );
  if (!isAlone) return view;
  return (
    <span className={`${css.fit} ${className}`} style={{ textAlign: fit }}>
      {view}
    </span>
  );
}

/** Screen readers pass over a dash, and an expense would sound like money that came in. */
function Negative({ digits }: { digits: string }) {
  return (
    <>
      <VisuallyHidden elementType="span" style={{ whiteSpace: 'pre' }}>
        {'minus '}
      </VisuallyHidden>
      <span aria-hidden="true">- </span>
      {digits}
    </>
  );
}
