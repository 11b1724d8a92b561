import { bool, decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';
import { OrderConsent } from './orders.ts';

/** One phone top-up; always in PLN. */
export class MobileRecharge extends record('models_mobile_recharge.MobileRechargeModel', {
  mobileRechargeId: int,
  phoneNumber: text,
  accountId: int,
  clientId: int,
  amount: decimal,
  creationDate: text,
  sendDate: text,
  mobileRechargeOperatorId: int,
  mobileRechargeStatusId: int,
  /** The operator's reference number; 0 for none. */
  mobileRechargeForeignId: int,
  signedClients: text,
  /** See `orderStatusNames`. */
  orderStatusId: int,
  rejectionReason: text,
  accountOwnerId: int,
  orderId: int,
  operatorName: text,
  status: text,
  nrb: text,
  clientSign: int,
  accountOwner: text,
  invoiceAvailable: bool,
  channelId: int,
  lockedBy: decimal,
  attachedFiles: listOf(nested(() => OrderConsent)),
  agreedFileIds: listOf(int),
  notAgreedFileIds: listOf(int),
  sufficientAgreed: bool,
  mobileActions: text,
}) {}

export class MobileRechargesPage extends record('models_mobile_recharge.MobileRechargeListModel', {
  ...listFields,
  mobileRecharges: listOf(nested(() => MobileRecharge)),
}) {}

export class MobileOperator extends record('models_payment.PaymentMobileOperatorModel', {
  mobileRechargeOperatorId: int,
  name: text,
  /** No limit when 0 or less, here and in the next. */
  minAmount: decimal,
  maxAmount: decimal,
  /** The only amounts that the operator sells, as in "5,10,25". */
  availableAmount: text,
}) {}

export class MobileOperatorsPage extends record('models_payment.PaymentMobileOperatorListModel', {
  ...listFields,
  mobileOperators: listOf(nested(() => MobileOperator)),
}) {}
