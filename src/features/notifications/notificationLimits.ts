import type { OperationsNotificationSettings } from '../../models/notificationSettings.ts';
import type { NotificationLimitFormGroup } from '../../ui/forms/notificationGroups.ts';
import { onceFinished } from '../../ui/forms/validators.ts';

/** A month's or a day's notifications. */
type Period = 'limit' | 'dailyLimit';

/** A whole number, or nothing; "-1" stands for the general settings. */
export function countOf(text: string | null): number | null {
  const count = Number.parseInt(text ?? '', 10);
  return Number.isSafeInteger(count) ? count : null;
}

/** All accounts share the general limit: what the others have for themselves is gone. */
export function availableLimit(
  { accounts, ...general }: OperationsNotificationSettings,
  period: Period,
  accountId: number | null,
): number {
  const taken = (accounts ?? [])
    .filter((entry) => entry !== null && entry.accountId !== accountId)
    .filter((entry) => entry!.enableLoad || entry!.enableDiscretion)
    .reduce((sum, entry) => sum + Math.max(0, entry![period] ?? 0), 0);
  return (general[period] ?? 0) - taken;
}

interface LimitedForm {
  readonly channel: OperationsNotificationSettings;
  readonly shownAccount: number | null;
  readonly controls: {
    readonly monthlyLimit: NotificationLimitFormGroup;
    readonly dailyLimit: NotificationLimitFormGroup;
  };
}

/** Keeps an account's limits within what is left, and a day's within its month's. */
export function checkLimits(form: LimitedForm): void {
  const { monthlyLimit, dailyLimit } = form.controls;

  const atMost = (period: Period, limit: () => number) =>
    onceFinished<string>((value) => {
      const most = limit();
      if ((countOf(value) ?? 0) <= most) return null;
      return `Wartość nie może być większa niż ${most}. Łączna wartość aktywnych limitów powiadomień rachunków wynosi ${form.channel[period] ?? 0}.`;
    });
  const available = (period: Period) => availableLimit(form.channel, period, form.shownAccount);

  monthlyLimit.controls.amount.insertValidator(atMost('limit', () => available('limit')));
  dailyLimit.controls.amount.insertValidator(
    atMost('dailyLimit', () => {
      const { limit, amount } = monthlyLimit.controls;
      return Math.min(available('dailyLimit'), limit.value ? (countOf(amount.value) ?? 0) : Infinity);
    }),
  );
  dailyLimit.controls.limit.insertValidator((isOwn) =>
    monthlyLimit.controls.limit.value && !isOwn
      ? 'Nie można korzystać z ustawień domyślnych jeżeli ustawione są własne limity miesięczne.'
      : null,
  );
  monthlyLimit.controls.limit.follow(() => dailyLimit.recheck());
  monthlyLimit.controls.amount.follow(() => dailyLimit.recheck());
}
