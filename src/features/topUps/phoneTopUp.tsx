import { MobileRechargeRequest } from '../../api/mobileRecharges.ts';
import type { MobileRecharge } from '../../models/mobileRecharges.ts';
import { formatPhoneNumber } from '../../ui/format/accountNumbers.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import type { PaymentKind, PaymentSummary } from '../payments/paymentKind.ts';
import type { FiledPayment } from '../payments/preparedPayment.ts';
import { transferLooks } from '../transfers/transferLooks.ts';
import { MobileRechargeFormView } from './MobileRechargeFormView.tsx';
import { toTopUps } from './openTopUps.tsx';
import { PaymentMobileForm } from './paymentMobileForm.ts';
import { fillTopUp } from './topUpSources.ts';
import { loadTopUpStatus } from './topUpStatus.ts';

const look = transferLooks.phone;

/** Credit for a prepaid phone. */
export const phoneTopUp: PaymentKind<PaymentMobileForm> = {
  view: 'view_mobile',
  resource: 'mobile-recharges',
  createForm: () => PaymentMobileForm.create(),
  Fields: MobileRechargeFormView,
  fill: ({ controls }, source) => fillTopUp(controls, source),
  buildRequest: requestOf,
  buildSummary: (form: PaymentMobileForm) =>
    summaryOf(requestOf(form), form.controls.mobileRechargeOperatorId.chosenLabel),
  resultIcon: look.icon,
  afterResult: toTopUps,
  // What nobody has signed yet is not listed.
  wasCarriedOut: async (id) => ((await loadTopUpStatus(id)) ?? 0) > 0,
};

function requestOf({ value, cost, consents }: PaymentMobileForm): MobileRechargeRequest {
  return new MobileRechargeRequest({
    accountId: value.accountId,
    phoneNumber: value.phoneNumber,
    amount: cost,
    mobileRechargeOperatorId: value.mobileRechargeOperatorId,
    ...consents.agreements,
  });
}

/** A top-up as the customer sees it before he signs it or takes it back. */
export function topUpOnFile(topUp: MobileRecharge): FiledPayment {
  const { orderStatusId, operatorName } = topUp;
  const id = topUp.mobileRechargeId!;
  return {
    id,
    summary: summaryOf(topUp, operatorName),
    wasCarriedOut: async () => (await loadTopUpStatus(id)) !== orderStatusId,
  };
}

function summaryOf(
  { accountId, phoneNumber, amount }: Pick<MobileRecharge, 'accountId' | 'phoneNumber' | 'amount'>,
  operatorName: string | null,
): PaymentSummary {
  const account = accountBloc().findById(accountId);
  const phone = formatPhoneNumber(phoneNumber);
  return {
    ...look,
    heading: 'Szczegóły doładowania',
    sender: { name: account?.friendlyName ?? null, nrb: account?.nrb },
    recipient: null,
    amount,
    currency: 'PLN',
    title: phone,
    lastLines: [operatorName],
    headline: phone,
    subline: operatorName,
  };
}
