import type { ItemStatus } from './itemStatus.ts';
import type { PaymentFormStepResult } from './paymentFormBloc.ts';
import type { PaymentKind, PaymentSummary } from './paymentKind.ts';

/** The payment as the customer has read it before he signed, or as somebody has changed it since. */
export function resultSummary(
  { summaryOfOrder }: Pick<PaymentKind, 'summaryOfOrder'>,
  { summary, before }: Pick<PaymentFormStepResult, 'summary' | 'before'>,
  statuses: readonly (ItemStatus | null)[],
): PaymentSummary {
  const items = [before, ...statuses].flatMap((now) => now?.item ?? []);
  const [first, latest] = [items[0], items.at(-1)].map((item) => item && summaryOfOrder?.(item));
  if (!latest) return summary;
  // Only the sum can be held against `summary`: for all else the bank has other words than the form.
  const isOther = latest.amount !== summary.amount || JSON.stringify(latest) !== JSON.stringify(first);
  const isChanged = latest.amount !== null && isOther;
  return isChanged ? latest : { ...summary, paymentDate: latest.paymentDate ?? summary.paymentDate };
}
