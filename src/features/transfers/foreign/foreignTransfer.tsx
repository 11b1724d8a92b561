import { PaymentExternalTransferRequest } from '../../../api/orders.ts';
import { paidSum } from '../../../models/amount.ts';
import { PaymentOrder } from '../../../models/orders.ts';
import { RecipientTemplate } from '../../../models/recipients.ts';
import { formatNrbAccountNumber, phoneDigits } from '../../../ui/format/accountNumbers.ts';
import { removeLineBreaks, wrapTitleLines } from '../../../ui/format/texts.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { orderBase } from '../../orders/orderBase.tsx';
import type { OrderKind } from '../../orders/orderOnFile.ts';
import type { PaymentSummary } from '../../payments/paymentKind.ts';
import { fillSum } from '../transferFields.ts';
import { transferKinds } from '../transferKinds.tsx';
import { PaymentExternalFormView } from './PaymentExternalFormView.tsx';
import { PaymentExternalForm } from './paymentExternalForm.ts';

/** Transfers to accounts in other countries. */
export const foreignTransfer: OrderKind<PaymentExternalForm> = {
  ...orderBase,
  title: 'Przelew zagraniczny',
  createForm: () => PaymentExternalForm.create(),
  Fields: PaymentExternalFormView,

  fill({ controls }, source) {
    if (typeof source === 'number') controls.accountId.setValue(source);
    if (!(source instanceof PaymentOrder) && !(source instanceof RecipientTemplate)) return;
    const sum = paidSum(source);
    controls.accountId.choose(source.accountId);
    controls.commissionAccountId.choose(source.commissionAccountId);
    fillSum(controls, sum, source.currencyId);
    controls.foreignOrderType.choose(source.foreignOrderType);
    controls.foreignCurrencyDate.choose(source.foreignCurrencyDate);
    controls.foreignTransactionCosts.choose(source.foreignTransactionCosts);
    controls.recipientName.setValue(removeLineBreaks(source.recipientName));
    controls.recipientNrb.setValue(source.recipientNrb);
    controls.foreignBic.setValue(source.foreignBic);
    controls.foreignBankName.setValue(source.foreignBankName);
    if (source.contactPerson) controls.contactPerson.setValue(source.contactPerson);
    if (source.notifySmsNumber) controls.notifySmsNumber.setValue(phoneDigits(source.notifySmsNumber));
    if (source.title) controls.title.setValue(removeLineBreaks(source.title));
    const words = `${source.amountInWords1 ?? ''}${source.amountInWords2 ?? ''}`;
    if (sum && words) controls.amountInWords.setValue(words);
  },

  buildRequest({ value, amount, consents }) {
    return new PaymentExternalTransferRequest({
      accountId: value.accountId,
      recipientName: wrapTitleLines(value.recipientName),
      foreignRecipientCountryId: value.foreignRecipientCountryId?.id,
      recipientNrb: value.recipientNrb,
      foreignBic: value.foreignBic,
      foreignBankName: value.foreignBankName,
      foreignTransactionCosts: value.foreignTransactionCosts,
      commissionAccountId: value.commissionAccountId,
      amount,
      currencyId: value.currencyId,
      amountInWords: value.amountInWords,
      foreignCurrencyDate: value.foreignCurrencyDate,
      foreignOrderType: value.foreignOrderType,
      title: wrapTitleLines(value.title),
      paymentDate: value.paymentDate,
      contactPerson: value.contactPerson,
      notifySmsNumber: value.notifySmsNumber,
      ...consents.agreements,
    });
  },

  buildSummary: summaryOfForm,
  summaryOfOrder,
};

const line = (caption: string, value: string | null | undefined) => (value ? `${caption}: ${value}` : null);

interface ForeignDetails {
  readonly words?: string | null;
  readonly costs: string | null;
  readonly commissionNrb: string | null | undefined;
  readonly orderType: string | null;
  readonly currencyDate: string | null;
}

const linesOf = ({ words, costs, commissionNrb, orderType, currencyDate }: ForeignDetails) => ({
  firstLines: [
    line('Kwota słownie', words),
    line('Koszty przelewu pokrywa', costs),
    line('Prowizja pobrana z rachunku', commissionNrb && `\n${formatNrbAccountNumber(commissionNrb)}`),
  ],
  lastLines: [line('Tryb realizacji', orderType), line('Data waluty', currencyDate)],
});

function summaryOfForm({ value, controls, account, amount, currency }: PaymentExternalForm): PaymentSummary {
  return {
    ...transferKinds.foreign.look,
    sender: { name: account?.friendlyName ?? null, nrb: account?.nrb },
    recipient: { name: value.recipientName, iban: value.recipientNrb },
    amount,
    currency,
    title: value.title,
    ...linesOf({
      words: value.amountInWords,
      costs: controls.foreignTransactionCosts.chosenLabel,
      commissionNrb: accountBloc().findById(value.commissionAccountId)?.nrb,
      orderType: controls.foreignOrderType.chosenLabel,
      currencyDate: controls.foreignCurrencyDate.chosenLabel,
    }),
    paymentDate: value.paymentDate,
    headline: value.title,
    subline: value.recipientName,
  };
}

function summaryOfOrder(order: PaymentOrder): PaymentSummary {
  const { recipientName, recipientNrb, currency, title, paymentDate } = order;
  return {
    ...transferKinds.foreign.look,
    sender: { name: accountBloc().accountName(order), nrb: order.senderNrb },
    recipient: { name: recipientName, iban: recipientNrb },
    amount: paidSum(order),
    currency,
    title,
    ...linesOf({
      costs: order.foreignTransactionCostsDescription,
      commissionNrb: accountBloc().findById(order.commissionAccountId)?.nrb,
      orderType: order.foreignOrderTypeDescription,
      currencyDate: order.foreignCurrencyDateDescription,
    }),
    paymentDate,
    headline: title,
    subline: recipientName,
  };
}
