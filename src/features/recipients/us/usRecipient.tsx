import { RecipientUsRequest } from '../../../api/recipients.ts';
import { paidSum } from '../../../models/amount.ts';
import type { RecipientTemplate } from '../../../models/recipients.ts';
import { formatNrbAccountNumber } from '../../../ui/format/accountNumbers.ts';
import { parseAmountValue } from '../../../ui/format/amount.ts';
import { removeLineBreaks } from '../../../ui/format/texts.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { plnId } from '../../payments/paymentAccounts.ts';
import type { PaymentSummary } from '../../payments/paymentKind.ts';
import {
  formSymbolTitle,
  taxIdentifierTypes,
  taxRecipient,
  taxRequest,
} from '../../transfers/tax/taxFields.ts';
import { fillTaxFields, isTaxSource } from '../../transfers/tax/taxSources.ts';
import { fillSum } from '../../transfers/transferFields.ts';
import { transferKinds } from '../../transfers/transferKinds.tsx';
import { templateBase } from '../recipientBase.tsx';
import { paysRecipient, type RecipientKind } from '../recipientKinds.tsx';
import { RecipientUsFormView } from './RecipientUsFormView.tsx';
import { RecipientUsForm } from './recipientUsForm.ts';

/** A tax, saved to be paid again. */
export const usRecipient: RecipientKind<RecipientUsForm> = {
  ...templateBase,
  title: 'Odbiorca podatkowy',
  createForm: () => RecipientUsForm.create(),
  Fields: RecipientUsFormView,

  fill({ controls, data }, source) {
    if (!isTaxSource(source)) return;
    controls.accountId.choose(source.accountId);
    fillSum(controls, paidSum(source), source.currencyId ?? plnId);
    fillTaxFields(controls, source, data.tax);
  },

  buildRequest: requestOf,

  buildSummary(form) {
    return summaryOf(requestOf(form), {
      currency: form.controls.currencyId.chosenLabel,
      recipientName: taxRecipient(form.controls).label,
      title: formSymbolTitle(form.controls),
    });
  },

  summaryOfSaved(recipient: RecipientTemplate) {
    return summaryOf(recipient, recipient);
  },

  resultActions: paysRecipient('tax'),
};

function requestOf({ controls, value }: RecipientUsForm): RecipientUsRequest {
  const { name = 'Urząd Skarbowy', place = 'Centrum Rozliczeniowe', nrb } = taxRecipient(controls);
  return new RecipientUsRequest({
    name: value.name,
    accountId: value.saveAccountId ? value.accountId : null,
    recipient1: name,
    recipient2: place,
    recipientName: name,
    recipientAddress: place,
    recipientNrb: nrb,
    amount: parseAmountValue(value.amount),
    currencyId: value.currencyId,
    ...taxRequest(controls),
    trusted: false,
    favorite: value.favorite,
  });
}

type Words = Pick<RecipientTemplate, 'currency' | 'recipientName' | 'title'>;

function summaryOf(
  of: RecipientUsRequest | RecipientTemplate,
  { currency, recipientName, title }: Words,
): PaymentSummary {
  const payer = accountBloc().findById(of.accountId);
  const lines = [removeLineBreaks(recipientName), title, formatNrbAccountNumber(of.recipientNrb)];
  const [identifierType = null] = taxIdentifierTypes[of.usTypeIdentifier ?? ''] ?? [];
  return {
    ...transferKinds.tax.look,
    sender: { name: payer?.friendlyName ?? null, nrb: payer?.nrb },
    recipient: { name: recipientName, nrb: of.recipientNrb },
    amount: of.amount || null,
    currency,
    title: null,
    headline: of.name,
    saved: {
      trusted: of.trusted,
      favorite: of.favorite,
      lines,
      resultLines: lines,
      details: [
        ['Z rachunku', formatNrbAccountNumber(payer?.nrb)],
        ['Typ identyfikatora', identifierType],
        ['Identyfikator', of.usIdentifier],
        ['Identyfikator zobowiązania', of.usCommitmentIdentifier],
      ],
    },
  };
}
