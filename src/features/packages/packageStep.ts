import { fetchPackages } from '../../api/orders.ts';
import { type PackagePreparationResponse, preparePackageAction } from '../../api/signing.ts';
import { buildQuery } from '../../core/lists/listDefinition.ts';
import { lists } from '../../core/lists/lists.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { parseAclActions } from '../../models/acl.ts';
import type { PaymentPackage } from '../../models/orders.ts';
import type { PaymentAction } from '../payments/paymentTexts.ts';
import type { SigningSubject } from '../signing/signingBloc.ts';

/** A package as the bank has checked it for what the customer is about to do. */
export interface PackageStep {
  readonly item: PaymentPackage;
  readonly action: PaymentAction;
  readonly check: PackagePreparationResponse;
  readonly subject: SigningSubject;
}

export async function preparePackage(item: PaymentPackage, action: PaymentAction): Promise<PackageStep> {
  const { data: check } = await send(preparePackageAction(item.packageId!, action));
  if (!check?.authorization && check?.allowAction !== false)
    throw new AnswerError('The answer holds no authorization.');
  const subject = {
    // Where nothing can be signed the customer still reads why.
    authorization: check.authorization ?? { type: null, id: null },
    wasCarriedOut: () => isNoLongerOffered(item, action),
  };
  return { item, action, check, subject };
}

/** A package that was unpacked is gone; after a signature another person may still have to sign. */
async function isNoLongerOffered({ packageId }: PaymentPackage, action: PaymentAction): Promise<boolean> {
  const query = buildQuery(lists.package(packageId!), [], 1);
  const { data, isNoContent } = await send(fetchPackages(query).setCacheEnabled(false));
  if (!data?.ordersPackages && !isNoContent) throw new AnswerError('The answer holds no packages.');
  return !parseAclActions(data?.ordersPackages?.[0]?.mobileActions ?? null).includes(action);
}

/** Orders that cannot be carried out stay out of the count and the sum. */
export function signedPart({ item, check }: PackageStep): { count: number | null; amount: number | null } {
  return check.incorrect?.size
    ? { count: check.correctCount, amount: check.correctAmount }
    : { count: item.ordersCount, amount: item.amount };
}
