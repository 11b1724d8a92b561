import { type PackagePreparationResponse, preparePackageAction } from '../../api/signing.ts';
import { fetchItem } from '../../core/lists/fetchItem.ts';
import { lists } from '../../core/lists/lists.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import type { PaymentPackage } from '../../models/orders.ts';
import { outcomeOf, type Standing } from '../payments/filedStep.ts';
import type { PackageAction } from '../payments/paymentTexts.ts';
import { requireSum } from '../payments/preparedPayment.ts';
import { type Standings, standingsOf } from '../payments/standings.ts';
import type { SigningSubject } from '../signing/signingBloc.ts';

export const packageTitle = 'Paczka przelewów';

/** A package as the bank has checked it for what the customer is about to do. */
export interface PackageStep {
  readonly item: PaymentPackage;
  readonly action: PackageAction;
  readonly check: PackagePreparationResponse;
  /** What the bank will carry out: orders with something wrong stay out of it. */
  readonly signed: { readonly count: number | null; readonly amount: number | null };
  /** Of all its orders. */
  readonly count: number | null;
  readonly subject: SigningSubject;
  /** As it was before this step. */
  readonly before: Standing;
  readonly standings: Standings;
}

export async function preparePackage(packageId: number, action: PackageAction): Promise<PackageStep> {
  const { data: check } = await send(preparePackageAction(packageId, action));
  if (!check?.authorization && check?.allowAction !== false)
    throw new AnswerError('The answer holds no authorization.');
  const { correctCount, correctAmount, incorrectCount, incorrect } = check;
  // Somebody may have changed it since it was listed.
  const item = await loadPackage(packageId);
  if (!item) throw new AnswerError('The bank no longer has this package.');
  const before = standingOf(item);
  const isCounted = correctCount !== null && correctAmount !== null;
  const signed = isCounted
    ? { count: correctCount, amount: correctAmount }
    : { count: item.ordersCount, amount: item.amount };
  if (check.authorization) requireSum(signed.amount !== null, action);
  const loadStanding = async () => {
    const now = await loadPackage(packageId, { isQuiet: true });
    return now && standingOf(now);
  };
  return {
    item,
    action,
    check,
    signed,
    before,
    standings: standingsOf(loadStanding),
    count: isCounted ? correctCount + (incorrectCount ?? incorrect?.size ?? 0) : item.ordersCount,
    subject: {
      // Where nothing can be signed the customer still reads why.
      authorization: check.authorization ?? { type: null, id: null },
      askOutcome: async (button) => outcomeOf({ action, button, before }, await loadStanding()),
    },
  };
}

const loadPackage = (packageId: number, options?: { isQuiet: boolean }) =>
  fetchItem(lists.package(packageId), 'packageId', packageId, options);

const standingOf = (item: PaymentPackage): Standing => {
  const { status, mobileActions } = item;
  return { status, mobileActions, item };
};
