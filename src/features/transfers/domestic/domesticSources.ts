import { PaymentInternalTransferRequest } from '../../../api/orders.ts';
import { RecipientInternalRequest } from '../../../api/recipients.ts';
import { paidSum } from '../../../models/amount.ts';
import { HistoryModel } from '../../../models/history.ts';
import { PaymentOrder } from '../../../models/orders.ts';
import { RecipientTemplate } from '../../../models/recipients.ts';
import { removeLineBreaks } from '../../../ui/format/texts.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { plnId } from '../../payments/paymentAccounts.ts';
import { QrTransferData } from '../../qr/qrTransferData.ts';

/** What a domestic transfer can take over from something earlier; `null` leaves the form's field as it is. */
export interface DomesticSource {
  readonly accountId: number | null;
  readonly recipientName: string | null;
  readonly recipientAddress: string | null;
  readonly recipientNrb: string | null;
  readonly amount: number | null;
  readonly currencyId: number | null;
  readonly title: string | null;
  readonly transferType: string | null;
  readonly splitPayment?: boolean | null;
  readonly splitPaymentProviderIdentifier?: string | null;
  readonly splitPaymentInvoiceNumber?: string | null;
  readonly splitPaymentVatAmount?: number | null;
  readonly splitPaymentDescription?: string | null;
}

/** Banks write a party's name and address into one text of up to four lines. */
export function splitPartyLines(text: string | null): [string, string, string, string] {
  const [first = '', second = '', third = '', fourth = ''] = (text ?? '').split('\n');
  return [first, second, third, fourth];
}

/** A domestic payment or its saved recipient, on file or as it was just sent. */
type Domestic = PaymentOrder | RecipientTemplate | PaymentInternalTransferRequest | RecipientInternalRequest;

const types = [PaymentOrder, RecipientTemplate, PaymentInternalTransferRequest, RecipientInternalRequest];
const isDomestic = (source: unknown): source is Domestic => types.some((type) => source instanceof type);

export function domesticSourceOf(source: unknown): DomesticSource | null {
  if (isDomestic(source)) {
    const { accountId, recipientNrb, currencyId, transferType } = source;
    return {
      accountId,
      recipientNrb,
      currencyId,
      transferType,
      recipientName: removeLineBreaks(source.recipientName),
      recipientAddress: removeLineBreaks(source.recipientAddress),
      title: removeLineBreaks(source.title),
      amount: paidSum(source),
      ...splitPaymentOf(source),
    };
  }
  if (source instanceof QrTransferData) return ofCode(source);
  return source instanceof HistoryModel ? ofOperation(source) : null;
}

const ofCode = ({ nrb, name, title, amount }: QrTransferData): DomesticSource => ({
  accountId: null,
  recipientName: name || null,
  recipientAddress: null,
  recipientNrb: nrb || null,
  amount,
  currencyId: plnId,
  title: title || null,
  transferType: null,
});

const splitPaymentOf = (source: Domestic | HistoryModel) => ({
  splitPayment: source.splitPayment,
  splitPaymentProviderIdentifier: source.splitPaymentProviderIdentifier,
  splitPaymentInvoiceNumber: source.splitPaymentInvoiceNumber,
  splitPaymentVatAmount: source.splitPaymentVatAmount,
  splitPaymentDescription: removeLineBreaks(source.splitPaymentDescription),
});

/** Pays the other side of an operation: again, or back. */
function ofOperation(operation: HistoryModel): DomesticSource {
  const { discretion, beneficiary, sender, beneficiaryNrb, senderNrb, amount } = operation;
  const lines = splitPartyLines(discretion ? beneficiary : sender);
  const [name, address] = discretion
    ? [lines[0] + lines[1], lines[2] + lines[3]]
    : [lines[0], `${lines[1]} ${lines[2]}`];
  return {
    accountId: operation.accountId,
    recipientName: name.trim(),
    recipientAddress: address.trim() || null,
    recipientNrb: discretion ? beneficiaryNrb : senderNrb,
    amount: amount === null ? null : Math.abs(amount),
    currencyId: accountBloc().findById(operation.accountId)?.currencyId ?? null,
    title: removeLineBreaks(operation.title),
    transferType: operation.transferType,
    ...splitPaymentOf(operation),
  };
}
