/*
 * Turns the coded schedule fields of a standing order into text for the customer. Simple codes go
 * through lookup tables built with textOf, while the repeat interval is put together from a count,
 * a declined noun and a translated sentence.
 */
import { type TranslateKeys, translate } from '../../core/translate.ts';
import type { StandingOrder } from '../../models/standingOrders.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { formatCountWithNoun } from '../../ui/format/numbers.ts';
import { textOrDashes } from '../../ui/format/texts.ts';

/**
 * Takes a table first and returns the function that reads it. Tables hold keys, not texts, so
 * translation happens on each call and not when the module loads. A number works as a code because
 * object keys are strings: 1 finds the entry '1'. A null or unknown code gives null, as 2 does in
 * dayOffRuleText.
 */
const textOf =
  (keys: Readonly<Record<string, TranslateKeys>>) =>
  (code: string | number | null): string | null => {
    const key = keys[code ?? ''];
    return key ? translate(key) : null;
  };

export const repeatFrequencyText = textOf({
  D: 'transfer_standing_repeat_daily',
  M: 'transfer_standing_repeat_monthly',
});

export const realizationTimeText = textOf({
  1: 'transfer_standing_realization_first_working_day',
  2: 'transfer_standing_realization_chosen_day',
  3: 'transfer_standing_realization_last_working_day',
});

export const dayOffRuleText = textOf({
  1: 'transfer_standing_working_day_previous',
  3: 'transfer_standing_working_day_next',
});

const daysCountText = (count: number): string =>
  formatCountWithNoun(count, translate('time_days_1'), translate('time_days_2'), translate('time_days_3'));

const monthsCountText = (count: number): string =>
  formatCountWithNoun(
    count,
    translate('time_months_1'),
    translate('time_months_2'),
    translate('time_months_3'),
  );

/** "Co 3 miesiące", "Co miesiąc" */
export function repeatEveryText({ repeatType, period }: StandingOrder): string {
  const units: Record<string, (count: number) => string> = { D: daysCountText, M: monthsCountText };
  // A null period or a unit other than D or M leaves count without a text, and textOrDashes fills
  // the gap.
  const count = period === null ? null : units[repeatType ?? '']?.(period);
  // The pattern needs the space after the 1: "1 miesiąc" becomes "miesiąc", while "12 miesięcy"
  // stays whole.
  return translate('view_payment_standing_repeat_every', { period: textOrDashes(count?.replace(/^1 /, '')) });
}

/**
 * The end type is tested before the date, since an endless order may still carry one.
 */
export const lastRealizationText = ({ endType, dateLastRealization }: StandingOrder): string =>
  endType === '2' ? translate('transfer_standing_end_type_infinite') : formatDateText(dateLastRealization);
