import { PaymentInternalTransferRequest } from '../../../api/orders.ts';
import type { PaymentOrder } from '../../../models/orders.ts';
import { transferTypeName } from '../../../models/transferTypes.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { orderBase } from '../../orders/orderBase.tsx';
import { type OrderKind, orderSum } from '../../orders/orderOnFile.ts';
import type { PaymentSummary } from '../../payments/paymentKind.ts';
import { savesRecipient } from '../../recipients/recipientKinds.tsx';
import { transferKinds } from '../transferKinds.tsx';
import { domesticRequest, fillDomesticFields, splitPaymentSummary } from './domesticFields.ts';
import { domesticSourceOf } from './domesticSources.ts';
import { PaymentInternalFormView } from './PaymentInternalFormView.tsx';
import { PaymentInternalForm } from './paymentInternalForm.ts';

/** Transfers to any account in Poland. */
export const domesticTransfer: OrderKind<PaymentInternalForm> = {
  ...orderBase,
  title: 'Przelew krajowy',
  createForm: () => PaymentInternalForm.create(),
  Fields: PaymentInternalFormView,

  fill({ controls }, item) {
    if (typeof item === 'number') controls.accountId.setValue(item);
    const source = domesticSourceOf(item);
    if (source) fillDomesticFields(controls, source);
  },

  buildRequest({ value, account, cost, consents }) {
    return new PaymentInternalTransferRequest({
      accountId: account?.accountId,
      amount: cost,
      currencyId: account?.currencyId,
      paymentDate: value.paymentDate,
      ...domesticRequest(value),
      ...consents.agreements,
      lockFunds: value.lockFunds || null,
    });
  },

  buildSummary: summaryOfForm,
  summaryOfOrder,

  resultActions: savesRecipient('domestic'),
};

function summaryOfForm({ value, account, cost }: PaymentInternalForm): PaymentSummary {
  return {
    ...transferKinds.domestic.look,
    sender: { name: account?.friendlyName ?? null, nrb: account?.nrb },
    recipient: {
      name: value.recipientName,
      nrb: value.recipientNrb,
      providerIdentifier: value.splitPaymentProviderIdentifier,
    },
    amount: cost,
    currency: account?.currency ?? null,
    title: value.title,
    lastLines: [transferTypeName(value.transferType)],
    paymentDate: value.paymentDate,
    lockFunds: value.lockFunds,
    headline: value.splitPaymentAdd ? value.recipientName : value.title,
    subline: value.splitPaymentAdd ? value.splitPaymentProviderIdentifier : value.recipientName,
    splitPayment: splitPaymentSummary(domesticRequest(value)),
  };
}

function summaryOfOrder(order: PaymentOrder): PaymentSummary {
  const { recipientName, recipientNrb, title, splitPayment, splitPaymentProviderIdentifier } = order;
  return {
    ...transferKinds.domestic.look,
    sender: { name: accountBloc().accountName(order), nrb: order.senderNrb },
    recipient: { name: recipientName, nrb: recipientNrb, providerIdentifier: splitPaymentProviderIdentifier },
    ...orderSum(order),
    title,
    lastLines: [transferTypeName(order.transferType)],
    paymentDate: order.paymentDate,
    lockFunds: order.lockFunds,
    headline: splitPayment ? recipientName : title,
    subline: splitPayment ? splitPaymentProviderIdentifier : recipientName,
    splitPayment: splitPaymentSummary(order),
  };
}
