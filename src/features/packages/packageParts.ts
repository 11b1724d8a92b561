import type { RestFilter } from '../../api/listQuery.ts';
import type { PackagePreparationResponse } from '../../api/signing.ts';
import { emptyPage, sendForList } from '../../core/lists/listAnswer.ts';
import { buildQuery } from '../../core/lists/listDefinition.ts';
import { filterByIds, mostIds } from '../../core/lists/listFilters.ts';
import { lists } from '../../core/lists/lists.ts';
import { appLogger } from '../../core/log.ts';
import type { PaymentPackage } from '../../models/orders.ts';
import { decimalsOf } from '../../ui/format/amount.ts';
import type { PackagePart } from '../payments/itemStatus.ts';

/** The orders of a package that fit `filter`, as the bank has them now. */
export async function fetchPart(
  { packageId, currency }: PaymentPackage,
  filter: RestFilter,
  { isQuiet = false } = {},
): Promise<PackagePart> {
  const definition = {
    ...lists.orders({ packageId: packageId!, filters: [filter] }),
    sums: { field: 'totalAmount' },
    pageSize: 0,
  };
  const request = definition.request(buildQuery(definition, []));
  const { count, sums } =
    (await sendForList(request.setCacheEnabled(false).setQuiet(isQuiet), definition)) ?? emptyPage;
  const [sum] = sums;
  const isOneSum = sums.length === 1 && Boolean(currency) && sum!.currency === currency;
  return { count, amount: count === 0 ? 0 : isOneSum ? sum!.amount : null };
}

export interface CheckedParts {
  /** What the bank will carry out. */
  readonly correct: PackagePart;
  /** How many orders the bank will not carry out; `null`: some. */
  readonly wrong: number | null;
}

/** What will be signed of a package. Values that the bank leaves out of its check follow from the others. */
export async function partsOf(
  check: PackagePreparationResponse,
  item: PaymentPackage,
): Promise<CheckedParts> {
  const { correctCount, correct, incorrectCount, incorrect } = check;
  const count = correctCount ?? correct?.length ?? null;
  const wrongCount = incorrectCount ?? incorrect?.size ?? minus(item.ordersCount, count);
  const amount = await correctSum(check, item, wrongCount ?? 0);
  // Where the bank counts nothing, the sums still tell whether something is wrong.
  const wrong = wrongCount ?? (minus(item.amount, amount) ? null : 0);
  return { correct: { count: count ?? minus(item.ordersCount, wrong), amount: sumIn(item, amount) }, wrong };
}

/** What the correct orders come to: as the bank tells, as the rest of the whole package, or added up. */
async function correctSum(
  { correctAmount, correct, incorrectAmount }: PackagePreparationResponse,
  item: PaymentPackage,
  wrongCount: number,
): Promise<number | null> {
  const wrongAmount = incorrectAmount ?? (wrongCount === 0 ? 0 : null);
  const told = correctAmount ?? minus(item.amount, wrongAmount);
  const sum = told ?? (correct && (await fetchAmount(item, correct)));
  return sum === null ? null : Number(sum.toFixed(decimalsOf(item.currency)));
}

/** What orders of a package come to, in as many requests as their ids need; `null` where one has no answer. */
async function fetchAmount(
  item: PaymentPackage,
  orderIds: readonly (number | null)[],
): Promise<number | null> {
  const ids = orderIds.filter((id) => id !== null);
  if (ids.length < orderIds.length) return null;
  const groups = Array.from({ length: Math.ceil(ids.length / mostIds) }, (_, index) =>
    ids.slice(index * mostIds, (index + 1) * mostIds),
  );
  try {
    const parts = await Promise.all(groups.map((group) => fetchPart(item, filterByIds('orderId', group))));
    return parts.reduce<number | null>(
      (sum, { amount }) => (sum === null || amount === null ? null : sum + amount),
      0,
    );
  } catch (error) {
    appLogger().warning('Unable to add up the orders of a package.', error);
    return null;
  }
}

interface ShownPart {
  readonly amount: number | null;
  readonly note?: string;
}

/** What a result shows of a package: the orders that leave, all of them once somebody has changed it, or those signed. */
export function shownPart(
  { item, correct, wrong }: CheckedParts & { readonly item: PaymentPackage },
  latest: PaymentPackage,
  sent?: PackagePart,
): ShownPart {
  if (sent) return shown(sent, latest.ordersCount);
  const isChanged = latest.amount !== item.amount || latest.ordersCount !== item.ordersCount;
  return isChanged
    ? { amount: sumIn(latest, latest.amount) }
    : shown(correct, (correct.count ?? 0) + (wrong ?? 0));
}

const shown = ({ count, amount }: PackagePart, whole: number | null): ShownPart => ({
  amount,
  note:
    count === null || whole === null || count === whole ? undefined : `Liczba przelewów: ${count} z ${whole}`,
});

/** Without a currency the orders are in several, and have no sum. */
const sumIn = ({ currency }: PaymentPackage, amount: number | null) => (currency ? amount : null);

const minus = (whole: number | null, part: number | null): number | null =>
  whole === null || part === null ? null : whole - part;
