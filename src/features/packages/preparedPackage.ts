import { type PackagePreparationResponse, preparePackageAction } from '../../api/signing.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { fetchItem } from '../../core/lists/fetchItem.ts';
import { filterByIds } from '../../core/lists/listFilters.ts';
import { lists } from '../../core/lists/lists.ts';
import { appLogger } from '../../core/log.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import type { PaymentPackage } from '../../models/orders.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import type { ItemStatus, PackagePart } from '../payments/itemStatus.ts';
import { isOutdated, outcomeOf } from '../payments/onFile.ts';
import { type PackageAction, packageTexts } from '../payments/paymentTexts.ts';
import { paymentStages } from '../payments/stages.ts';
import { type StatusUpdates, watchStatus } from '../payments/statusUpdates.ts';
import type { SigningSubject } from '../signing/signingBloc.ts';
import { type CheckedParts, fetchPart, partsOf } from './packageParts.ts';

export const packageTitle = 'Paczka przelewów';

/** A package as the bank has checked it for what the customer is about to do. */
export interface PreparedPackage extends CheckedParts {
  readonly item: PaymentPackage;
  readonly action: PackageAction;
  readonly check: PackagePreparationResponse;
  readonly subject: SigningSubject;
  /** The package's status before the customer decides. */
  readonly before: ItemStatus;
  readonly statusUpdates: StatusUpdates;
}

export async function preparePackage(packageId: number, action: PackageAction): Promise<PreparedPackage> {
  const { data: check } = await send(preparePackageAction(packageId, action));
  if (!check?.authorization && check?.allowAction !== false)
    throw new AnswerError('The answer holds no authorization.');
  // Somebody may have changed the package since it was listed.
  const item = await loadPackage(packageId);
  if (!item) throw new AnswerError('The bank no longer has this package.');
  const before = statusOf(item);
  const parts = await partsOf(check, item);
  const loadStatus = async () => {
    const now = await loadPackage(packageId, { isQuiet: true });
    return now && { ...statusOf(now), sentPart: await sentPartOf(now) };
  };
  return {
    item,
    action,
    check,
    ...parts,
    before,
    statusUpdates: watchStatus(loadStatus),
    subject: {
      // Where nothing can be signed the customer still reads why.
      authorization: check.authorization ?? { type: null, id: null },
      whereToLook: packageTexts.whereToLook,
      askOutcome: async (button) => outcomeOf({ action, button, before }, await loadStatus()),
      isOutdated: async () => isOutdated({ action, before }, await loadStatus(), contentOf),
    },
  };
}

/** What the customer sees of a package before he signs. */
function contentOf(item: object): object {
  const { amount, ordersCount, paymentDate } = item as PaymentPackage;
  return { amount, ordersCount, paymentDate };
}

async function loadPackage(
  packageId: number,
  options?: { isQuiet: boolean },
): Promise<PaymentPackage | null> {
  const item = await fetchItem(lists.package(packageId), 'packageId', packageId, options);
  if (item) item.currency ||= accountBloc().currencyOf(item.currencyId);
  return item;
}

/** The orders that leave: the bank may have refused others, also where the package does not say so. */
async function sentPartOf(item: PaymentPackage): Promise<PackagePart | undefined> {
  const { sent, partlySent } = paymentStages;
  const isPart = partlySent.includes(item.status ?? 0);
  if (!isPart && !sent.includes(item.status ?? 0)) return undefined;
  try {
    return await fetchPart(item, filterByIds('orderStatusId', sent), { isQuiet: true });
  } catch (error) {
    appLogger().warning('Unable to ask what leaves of a package.', error);
    blocProvider.get(RewsService).tellAgain('ordersPackages');
    return isPart ? { count: null, amount: null } : undefined;
  }
}

const statusOf = (item: PaymentPackage): ItemStatus => {
  const { status, statusName, mobileActions } = item;
  return { status, statusName, mobileActions, item };
};
