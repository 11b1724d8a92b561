import type { ReactNode } from 'react';
import { type TranslateKeys, translate } from '../../core/translate.ts';
import { AccountModel } from '../../models/accounts.ts';
import { Card } from '../../models/cards.ts';
import { Deposit } from '../../models/deposits.ts';
import type { Product } from '../../models/products.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { formatRateText } from '../../ui/format/numbers.ts';
import css from './ProductFacts.module.css';

type Fact = readonly [label: TranslateKeys, value: ReactNode];

/** The most important things to know about a product beside its amount. */
export function ProductFacts({ product }: { product: Product }) {
  return (
    <section className={css.facts}>
      {factsOf(product).map(([label, value]) => (
        <LabelValueRow key={label} label={translate(label)} value={value} />
      ))}
    </section>
  );
}

function factsOf(product: Product): readonly Fact[] {
  if (product instanceof AccountModel) return [];
  if (product instanceof Card)
    return [
      ['view_card_number', product.cardNumber],
      ['view_card_expiry_date', formatDateText(product.expirationDate)],
      ['view_card_status', product.status && translate(product.status)],
    ];
  if (product instanceof Deposit)
    return [
      ['view_deposit_rate', `${formatRateText(product.rate) ?? '---'}%`],
      ['view_deposit_endDate', formatDateText(product.endDate)],
      ['view_deposit_expectedInterest', sum(product.expectedInterest, product.currency)],
    ];
  return [
    ['view_loan_amount_full', sum(product.fullAmount, product.currency)],
    [
      'view_loan_instalment_paid',
      translate('view_loan_instalment_paid_params', {
        numberPaid: product.paidRepaymentsCount ?? '---',
        numberToPay: product.repaymentsCount ?? '---',
      }),
    ],
    ['view_loan_end_date', formatDateText(product.closingDate)],
  ];
}

const sum = (amount: number | null, currency: string | null) => (
  <AmountTextView amount={amount} currency={currency} />
);
