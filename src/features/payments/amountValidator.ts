import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { type TranslateKeys, translate } from '../../core/translate.ts';
import type { AccountLimitLeft, AccountModel } from '../../models/accounts.ts';
import { formatAmount, parseAmountValue } from '../../ui/format/amount.ts';
import type { FormValidator } from '../../ui/forms/formModel.ts';
import { onceFinished } from '../../ui/forms/validators.ts';

const highest = 100_000_000;

/** What is wrong with the sum itself, whoever pays it. */
export function amountError(value: string | null): string | null {
  const amount = parseAmountValue(value);
  if (amount === null) return translate('validator_amountDouble');
  if (amount <= 0) return translate('validator_amountGreaterThen');
  return amount < highest ? null : translate('validator_amountLessThen');
}

interface Payer {
  readonly account: AccountModel | null;
  readonly limits: readonly AccountLimitLeft[];
  /** What the sum comes to in the account's currency; `null` until that is known. */
  readonly cost: number | null;
}

/** Checks the sum, and what it costs against what the customer may still spend. */
export function amountLimitValidator(payer: () => Payer): FormValidator<string> {
  return onceFinished(async (value) => {
    const { account, limits, cost } = payer();
    if (!account) return translate('validator_amountNoAccount');
    const error = amountError(value);
    if (await blocProvider.get(AclService).checkAccess('corpo')) return error;
    const limit = limits.find(({ accountId }) => accountId === account.accountId);
    if (!limit) return translate('validator_amountNoLimit');
    return (cost !== null && limitError(cost, limit, account.currency)) || error;
  });
}

/** The lowest limit that the cost exceeds; -1 is no limit. */
function limitError(cost: number, limit: AccountLimitLeft, currency: string | null): string | null {
  const exceeded = (
    [
      [limit.monthlyLimitLeft, 'validator_amountMonthlyLimit'],
      [limit.dailyLimitLeft, 'validator_amountDailyLimit'],
      [limit.oneTimeLimit, 'validator_amountOneTimeLimit'],
    ] satisfies [number | null, TranslateKeys][]
  ).filter(([left]) => left !== null && left !== -1 && cost > left);
  const [lowest] = exceeded.sort(([one], [other]) => one! - other!);
  return lowest ? translate(lowest[1], { limit: formatAmount(lowest[0], { currency }) ?? '---' }) : null;
}
