import { PaymentInternalTransferRequest } from '../../../api/orders.ts';
import { dayText } from '../../../core/dates.ts';
import { PaymentOrder } from '../../../models/orders.ts';
import { transferTypeOf } from '../../../models/transferTypes.ts';
import { parseAmountValue } from '../../../ui/format/amount.ts';
import { formatDate, formatDateText } from '../../../ui/format/dates.ts';
import { wrapTitleLines } from '../../../ui/format/texts.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import type { PaymentKind, PaymentSummary } from '../../payments/paymentKind.ts';
import { formAmount } from '../transferFields.ts';
import { domesticSourceOf } from './domesticSources.ts';
import { PaymentInternalFormView } from './PaymentInternalFormView.tsx';
import { PaymentInternalForm } from './paymentInternalForm.ts';

/** Transfers to any account in Poland. */
export const domesticTransfer: PaymentKind<PaymentInternalForm> = {
  view: 'view_internal',
  resource: 'orders',
  createForm: () => PaymentInternalForm.create(),
  Fields: PaymentInternalFormView,

  fill({ controls }, item) {
    if (typeof item === 'number') controls.accountId.choose(item);
    const source = domesticSourceOf(item);
    if (!source) return;
    const { recipientAddress, splitPayment } = source;
    controls.accountId.choose(source.accountId);
    controls.currencyId.choose(source.currencyId);
    controls.transferType.choose(source.transferType);
    controls.recipientName.setValue(source.recipientName);
    controls.recipientNrb.setValue(source.recipientNrb);
    controls.recipientAddAddress.setValue(Boolean(recipientAddress));
    if (recipientAddress) controls.recipientAddress.setValue(recipientAddress);
    if (source.amount !== null) controls.amount.setValue(formAmount(source.amount));
    if (source.title) controls.title.setValue(source.title);
    if (!splitPayment) return;
    controls.splitPaymentAdd.setValue(true);
    controls.splitPaymentProviderIdentifier.setValue(source.splitPaymentProviderIdentifier ?? null);
    controls.splitPaymentInvoiceNumber.setValue(source.splitPaymentInvoiceNumber ?? null);
    controls.splitPaymentVatAmount.setValue(formAmount(source.splitPaymentVatAmount ?? null));
    controls.splitPaymentDescription.setValue(source.splitPaymentDescription ?? null);
  },

  buildRequest({ value, account, cost, consents }) {
    return new PaymentInternalTransferRequest({
      accountId: account?.accountId,
      recipientName: wrapTitleLines(value.recipientName),
      recipientNrb: value.recipientNrb?.replaceAll(' ', ''),
      recipientAddress: wrapTitleLines(value.recipientAddress),
      amount: cost,
      currencyId: account?.currencyId,
      paymentDate: dayText(value.paymentDate!),
      transferType: value.transferType,
      title: wrapTitleLines(value.title),
      splitPayment: value.splitPaymentAdd,
      splitPaymentProviderIdentifier: value.splitPaymentProviderIdentifier || null,
      splitPaymentInvoiceNumber: value.splitPaymentInvoiceNumber,
      splitPaymentVatAmount: parseAmountValue(value.splitPaymentVatAmount),
      splitPaymentDescription: value.splitPaymentDescription,
      ...consents.agreements,
      lockFunds: value.lockFunds || null,
    });
  },

  buildSummary(of) {
    return of instanceof PaymentOrder ? summaryOfOrder(of) : summaryOfForm(of);
  },
};

const looks = { icon: 'cash-move', colour: 'button-1' } as const;
const typeLabel = (code: string | null) => transferTypeOf(code)?.label ?? null;

function summaryOfForm({ value, account, cost }: PaymentInternalForm): PaymentSummary {
  return {
    ...looks,
    sender: { name: account?.friendlyName ?? null, nrb: account?.nrb },
    recipient: {
      name: value.recipientName,
      nrb: value.recipientNrb,
      providerIdentifier: value.splitPaymentProviderIdentifier,
    },
    amount: cost,
    currency: account?.currency ?? null,
    title: value.title,
    lastLines: [typeLabel(value.transferType)],
    paymentDate: formatDate(value.paymentDate!),
    lockFunds: value.lockFunds,
    headline: value.splitPaymentAdd ? value.recipientName : value.title,
    subline: value.splitPaymentAdd ? value.splitPaymentProviderIdentifier : value.recipientName,
    splitPayment: value.splitPaymentAdd
      ? {
          vatAmount: parseAmountValue(value.splitPaymentVatAmount),
          invoiceNumber: value.splitPaymentInvoiceNumber,
          description: value.splitPaymentDescription,
        }
      : undefined,
  };
}

function summaryOfOrder(order: PaymentOrder): PaymentSummary {
  const { recipientName, recipientNrb, title, splitPayment, splitPaymentProviderIdentifier } = order;
  return {
    ...looks,
    sender: { name: accountBloc().accountName(order), nrb: order.senderNrb },
    recipient: { name: recipientName, nrb: recipientNrb, providerIdentifier: splitPaymentProviderIdentifier },
    amount: order.totalAmount,
    currency: order.currency,
    title,
    lastLines: [typeLabel(order.transferType)],
    paymentDate: formatDateText(order.paymentDate),
    lockFunds: order.lockFunds,
    headline: splitPayment ? recipientName : title,
    subline: splitPayment ? splitPaymentProviderIdentifier : recipientName,
    splitPayment: splitPayment
      ? {
          vatAmount: order.splitPaymentVatAmount,
          invoiceNumber: order.splitPaymentInvoiceNumber,
          description: order.splitPaymentDescription,
        }
      : undefined,
  };
}
