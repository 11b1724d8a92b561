import { PaymentOwnTransferRequest } from '../../../api/orders.ts';
import { paidSum } from '../../../models/amount.ts';
import { PaymentOrder } from '../../../models/orders.ts';
import { RecipientTemplate } from '../../../models/recipients.ts';
import { TextInputField } from '../../../ui/fields/TextInputField.tsx';
import { removeLineBreaks, wrapTitleLines } from '../../../ui/format/texts.ts';
import { AccountSelectField } from '../../accounts/AccountSelectField.tsx';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { orderBase } from '../../orders/orderBase.tsx';
import { type OrderKind, orderSum } from '../../orders/orderOnFile.ts';
import type { PaymentSummary } from '../../payments/paymentKind.ts';
import { AmountWithCurrency, CommissionNote, PaymentDateFields } from '../TransferFields.tsx';
import { fillSum } from '../transferFields.ts';
import { transferKinds } from '../transferKinds.tsx';
import { PaymentOwnForm } from './paymentOwnForm.ts';

/** Transfers between the customer's own accounts. */
export const ownTransfer: OrderKind<PaymentOwnForm> = {
  ...orderBase,
  title: 'Przelew własny',
  createForm: () => PaymentOwnForm.create(),
  Fields: PaymentOwnFormView,

  fill({ controls }, source) {
    if (typeof source === 'number') controls.accountId.setValue(source);
    if (!(source instanceof PaymentOrder) && !(source instanceof RecipientTemplate)) return;
    const { accountId, recipientNrb, currencyId, title } = source;
    controls.accountId.choose(accountId);
    controls.recipientId.setValue(null).choose(accountBloc().findByNrb(recipientNrb)?.accountId ?? null);
    fillSum(controls, paidSum(source), currencyId);
    if (title) controls.title.setValue(removeLineBreaks(title));
  },

  buildRequest({ controls, account, target, cost }) {
    return new PaymentOwnTransferRequest({
      accountId: account?.accountId,
      recipientNrb: target?.nrb,
      amount: cost,
      currencyId: account?.currencyId,
      paymentDate: controls.paymentDate.value,
      title: wrapTitleLines(controls.title.value),
      lockFunds: controls.lockFunds.value || null,
    });
  },

  buildSummary: summaryOfForm,
  summaryOfOrder,
};

function PaymentOwnFormView({ form }: { form: PaymentOwnForm }) {
  const { controls } = form;
  return (
    <>
      <AccountSelectField control={controls.accountId} />
      <AccountSelectField control={controls.recipientId} />
      <AmountWithCurrency form={form} />
      <TextInputField control={controls.title} />
      <PaymentDateFields form={form} />
      <CommissionNote text={form.data.settings.psdCommissionInfo} />
    </>
  );
}

function summaryOfForm({ account, target, cost, controls }: PaymentOwnForm): PaymentSummary {
  const { title, paymentDate, lockFunds } = controls;
  return {
    ...transferKinds.own.look,
    sender: { name: account?.friendlyName ?? null, nrb: account?.nrb },
    recipient: { name: target?.ownerModulo ?? null, nrb: target?.nrb },
    amount: cost,
    currency: account?.currency ?? null,
    title: title.value,
    paymentDate: paymentDate.value,
    lockFunds: lockFunds.value,
    headline: target?.ownerModulo ?? null,
    subline: title.value,
  };
}

function summaryOfOrder(order: PaymentOrder): PaymentSummary {
  const { accountId, senderNrb, recipientName, recipientNrb, title } = order;
  return {
    ...transferKinds.own.look,
    sender: { name: accountBloc().accountName({ accountId }), nrb: senderNrb },
    recipient: { name: recipientName, nrb: recipientNrb },
    ...orderSum(order),
    title,
    paymentDate: order.paymentDate,
    lockFunds: order.lockFunds,
    headline: recipientName,
    subline: title,
  };
}
