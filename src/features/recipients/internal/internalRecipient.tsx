import { RecipientInternalRequest } from '../../../api/recipients.ts';
import type { RecipientTemplate } from '../../../models/recipients.ts';
import { transferTypeName } from '../../../models/transferTypes.ts';
import { formatNrbAccountNumber } from '../../../ui/format/accountNumbers.ts';
import { parseAmountValue } from '../../../ui/format/amount.ts';
import { removeLineBreaks } from '../../../ui/format/texts.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import type { PaymentSummary } from '../../payments/paymentKind.ts';
import {
  domesticRequest,
  fillDomesticFields,
  splitPaymentSummary,
} from '../../transfers/domestic/domesticFields.ts';
import { domesticSourceOf } from '../../transfers/domestic/domesticSources.ts';
import { transferKinds } from '../../transfers/transferKinds.tsx';
import { templateBase } from '../recipientBase.tsx';
import { paysRecipient, type RecipientKind } from '../recipientKinds.tsx';
import { RecipientInternalFormView } from './RecipientInternalFormView.tsx';
import { RecipientInternalForm } from './recipientInternalForm.ts';

/** Somebody with an account in Poland, saved to be paid again. */
export const internalRecipient: RecipientKind<RecipientInternalForm> = {
  ...templateBase,
  title: 'Odbiorca krajowy',
  createForm: () => RecipientInternalForm.create(),
  Fields: RecipientInternalFormView,

  fill({ controls }, item) {
    const source = domesticSourceOf(item);
    if (!source) return;
    fillDomesticFields(controls, source);
    controls.name.setValue(source.recipientName);
  },

  buildRequest: requestOf,

  buildSummary(form) {
    return summaryOf(requestOf(form), form.controls.currencyId.chosenLabel);
  },

  summaryOfSaved(recipient: RecipientTemplate) {
    return summaryOf(recipient, recipient.currency);
  },

  resultActions: paysRecipient('domestic'),
};

function requestOf({ value }: RecipientInternalForm): RecipientInternalRequest {
  return new RecipientInternalRequest({
    name: value.name,
    accountId: value.saveAccountId ? value.accountId : null,
    amount: parseAmountValue(value.amount),
    currencyId: value.currencyId,
    favorite: value.favorite,
    trusted: false,
    ...domesticRequest(value),
  });
}

function summaryOf(
  of: RecipientInternalRequest | RecipientTemplate,
  currency: string | null,
): PaymentSummary {
  const { accountId, title, splitPayment, splitPaymentProviderIdentifier: supplier } = of;
  const recipientName = removeLineBreaks(of.recipientName);
  const account = [formatNrbAccountNumber(of.recipientNrb), removeLineBreaks(of.recipientAddress)];
  const payer = accountBloc().findById(accountId);
  return {
    ...transferKinds.domestic.look,
    sender: { name: payer?.friendlyName ?? null, nrb: payer?.nrb },
    recipient: { name: recipientName, nrb: of.recipientNrb, providerIdentifier: supplier },
    amount: of.amount || null,
    currency,
    title: null,
    headline: of.name,
    splitPayment: splitPaymentSummary(of),
    saved: {
      trusted: of.trusted,
      favorite: of.favorite,
      lines: [recipientName, splitPayment ? supplier : removeLineBreaks(title), ...account],
      resultLines: [splitPayment ? supplier : recipientName, ...account],
      details: [
        ['Z rachunku', formatNrbAccountNumber(payer?.nrb)],
        ['Typ przelewu', transferTypeName(of.transferType)],
      ],
    },
  };
}
