import { RecipientMobileRequest } from '../../../api/recipients.ts';
import type { MobileRechargeRecipient } from '../../../models/recipients.ts';
import { formatPhoneNumber } from '../../../ui/format/accountNumbers.ts';
import { parseAmountValue } from '../../../ui/format/amount.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import type { PaymentSummary } from '../../payments/paymentKind.ts';
import { fillTopUp } from '../../topUps/topUpSources.ts';
import { transferKinds } from '../../transfers/transferKinds.tsx';
import { askRecipientOutcome } from '../askRecipientOutcome.ts';
import { recipientBase } from '../recipientBase.tsx';
import { paysRecipient, type RecipientKind } from '../recipientKinds.tsx';
import { RecipientMobileFormView } from './RecipientMobileFormView.tsx';
import { loadSavedPhones, RecipientMobileForm } from './recipientMobileForm.ts';

/** A phone number, saved to be topped up again. */
export const mobileRecipient: RecipientKind<RecipientMobileForm> = {
  ...recipientBase,
  title: 'Odbiorca doładowania telefonu',
  resource: 'mobile-recharge-recipients',
  createForm: () => RecipientMobileForm.create(),
  Fields: RecipientMobileFormView,
  fill: ({ controls }, source) => fillTopUp(controls, source),
  buildRequest: requestOf,

  buildSummary(form) {
    return summaryOf(requestOf(form), form.controls.mobileRechargeOperatorId.chosenLabel);
  },

  summaryOfSaved(recipient: MobileRechargeRecipient) {
    return summaryOf(recipient, recipient.operatorName);
  },

  resultActions: paysRecipient('phone'),
  askOutcome: askRecipientOutcome(loadSavedPhones),
};

function requestOf({ value }: RecipientMobileForm): RecipientMobileRequest {
  return new RecipientMobileRequest({
    recipientName: value.name,
    accountId: value.accountId,
    phoneNumber: value.phoneNumber,
    amount: parseAmountValue(value.amount),
    mobileRechargeOperatorId: value.mobileRechargeOperatorId,
  });
}

function summaryOf(
  of: RecipientMobileRequest | MobileRechargeRecipient,
  operatorName: string | null,
): PaymentSummary {
  const payer = accountBloc().findById(of.accountId);
  const lines = [operatorName, formatPhoneNumber(of.phoneNumber)];
  return {
    ...transferKinds.phone.look,
    sender: { name: payer?.friendlyName ?? null, nrb: payer?.nrb },
    recipient: null,
    amount: of.amount || null,
    currency: 'PLN',
    title: null,
    headline: of.recipientName,
    saved: { trusted: false, favorite: false, lines, resultLines: lines, details: [] },
  };
}
