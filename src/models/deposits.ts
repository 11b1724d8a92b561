import { bool, decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';
import type { ProductView } from './products.ts';

export class Deposit extends record('models_deposit.DepositModel', {
  depositId: int,
  defId: int,
  modulo: text,
  account: text,
  note: text,
  description: text,
  accountId: int,
  depositTypeId: int,
  endDate: text,
  /** What happens to the money at the end: "TT", "NT" or "NN". */
  capitalDisposition: text,
  msgId: int,
  amount: decimal,
  amountPrimary: decimal,
  createdAccountId: int,
  nrb: text,
  /** Where the money goes at the end. */
  nrbCapital: text,
  /** Where the interest goes. */
  nrbInterest: text,
  accountCapitalId: int,
  accountInterestId: int,
  /** Its digits count the units that `periodType` names: "D" days, "M" months, "Y" years. */
  period: text,
  variableInterest: bool,
  currencyId: int,
  periodType: text,
  currency: text,
  status: text,
  icon: text,
  clientSign: bool,
  rate: decimal,
  ownerModulo: text,
  editable: bool,
  breakable: bool,
  creationDate: text,
  friendlyNameClient: text,
  friendlyNameBank: text,
  depositStatus: int,
  orderStatusId: int,
  depositStatusId: int,
  /** Where the money came from. */
  nrbCreate: text,
  depositName: text,
  defStatus: int,
  daysLeft: int,
  expectedInterest: decimal,
  sufficientAgreed: bool,
  variableInterestDescription: text,
  capitalDispositionDescription: text,
  depositTypeName: text,
  depositTypeMinAmount: text,
  depositTypeInterestRate: text,
  depositTypePeriodInfo: text,
  mobileActions: text,
  restResource: text,
}) {
  get product(): ProductView {
    const { depositId: id, amount, currency } = this;
    return { type: 'DEPOSIT', id, name: this.depositName || this.friendlyNameClient, amount, currency };
  }
}

export class DepositsListResponse extends record('models_deposit.DepositListModel', {
  ...listFields,
  deposits: listOf(nested(() => Deposit)),
}) {}
