import type { ReactNode } from 'react';
import { AmountTextView } from '../amounts/AmountTextView.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import type { Colour } from '../theme/colour.ts';
import css from './DetailsAmountHeader.module.css';

interface DetailsAmountHeaderProps {
  title?: string | null;
  subtitle?: string | null;
  /** In size 50. */
  icon?: ReactNode;
  /** Says which amount it is, where there are several. */
  amountLabel?: string | null;
  amount?: number | null;
  currency?: string | null;
  colour?: Colour;
  note?: string | null;
  /** The customer's own name of his account. */
  accountName?: string | null;
}

/** Opens the details of an operation or an order: whom it concerns, and how much. What is missing takes no room. */
export function DetailsAmountHeader(props: DetailsAmountHeaderProps) {
  const { title, subtitle, icon, amountLabel, amount, currency, colour, note, accountName } = props;
  const hasAmount = typeof amount === 'number';
  return (
    <div className={css.header}>
      {title && <AppTextLabel as="h2" text={title} size={18} align="center" />}
      {subtitle && (
        <AppTextLabel
          as="p"
          className={css.subtitle}
          text={subtitle}
          weight={400}
          colour="text-2"
          align="center"
        />
      )}
      {icon && <div className={css.icon}>{icon}</div>}
      {(amountLabel || hasAmount) && (
        <div className={css.sum}>
          {amountLabel && <AppTextLabel text={amountLabel} align="center" />}
          {hasAmount && (
            <AmountTextView
              amount={amount}
              currency={currency}
              size={24}
              weight={600}
              currencyWeight={400}
              colour={colour}
              fit="center"
            />
          )}
        </div>
      )}
      {note && <AppTextLabel as="p" className={css.note} text={note} align="center" />}
      {accountName && (
        <AppTextLabel
          className={css.account}
          text={accountName}
          size={12}
          weight={500}
          colour="text-2"
          align="center"
        />
      )}
    </div>
  );
}
