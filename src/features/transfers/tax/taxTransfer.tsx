import { PaymentUsTransferRequest } from '../../../api/orders.ts';
import { paidSum } from '../../../models/amount.ts';
import type { PaymentOrder } from '../../../models/orders.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { orderBase } from '../../orders/orderBase.tsx';
import { type OrderKind, orderSum } from '../../orders/orderOnFile.ts';
import { plnId } from '../../payments/paymentAccounts.ts';
import type { PaymentSummary } from '../../payments/paymentKind.ts';
import { savesRecipient } from '../../recipients/recipientKinds.tsx';
import { fillSum } from '../transferFields.ts';
import { transferKinds } from '../transferKinds.tsx';
import { PaymentUsFormView } from './PaymentUsFormView.tsx';
import { PaymentUsForm } from './paymentUsForm.ts';
import { formSymbolTitle, taxRecipient, taxRequest } from './taxFields.ts';
import { fillTaxFields, isTaxSource } from './taxSources.ts';

/** Transfers to a tax office. */
export const taxTransfer: OrderKind<PaymentUsForm> = {
  ...orderBase,
  title: 'Przelew podatkowy',
  createForm: () => PaymentUsForm.create(),
  Fields: PaymentUsFormView,

  fill({ controls, tax }, source) {
    if (typeof source === 'number') controls.accountId.setValue(source);
    if (!isTaxSource(source)) return;
    controls.accountId.choose(source.accountId);
    fillSum(controls, paidSum(source), source.currencyId ?? plnId);
    fillTaxFields(controls, source, tax);
  },

  buildRequest({ controls, value, account, cost }) {
    const { name, place, nrb } = taxRecipient(controls);
    return new PaymentUsTransferRequest({
      accountId: account?.accountId,
      recipient1: name,
      recipient2: place,
      recipientNrb: nrb,
      amount: cost,
      currencyId: account?.currencyId,
      paymentDate: value.paymentDate,
      ...taxRequest(controls),
      lockFunds: value.lockFunds || null,
    });
  },

  buildSummary: summaryOfForm,
  summaryOfOrder,

  resultActions: savesRecipient('tax'),
};

function summaryOfForm({ controls, value, account, cost }: PaymentUsForm): PaymentSummary {
  const { label: recipientName, nrb } = taxRecipient(controls);
  const title = formSymbolTitle(controls);
  return {
    ...transferKinds.tax.look,
    sender: { name: account?.friendlyName ?? null, nrb: account?.nrb },
    recipient: { name: recipientName, nrb },
    amount: cost,
    currency: account?.currency ?? null,
    title,
    paymentDate: value.paymentDate,
    lockFunds: value.lockFunds,
    headline: title,
    subline: recipientName,
  };
}

function summaryOfOrder(order: PaymentOrder): PaymentSummary {
  const { recipientName, recipientNrb, title } = order;
  return {
    ...transferKinds.tax.look,
    sender: { name: accountBloc().accountName(order), nrb: order.senderNrb },
    recipient: { name: recipientName, nrb: recipientNrb },
    ...orderSum(order),
    title,
    paymentDate: order.paymentDate,
    lockFunds: order.lockFunds,
    headline: title,
    subline: recipientName,
  };
}
