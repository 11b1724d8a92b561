import { type Day, dayFromToday, dayOf, numbersOf } from '../../../core/dates.ts';
import { formatDateText } from '../../../ui/format/dates.ts';
import { FormFieldControl } from '../../../ui/forms/formFieldControl.ts';
import type { SelectOption } from '../../../ui/forms/formModel.ts';

/** The kinds of tax periods, by the bank's letters. */
export const taxPeriodTypes = {
  R: 'R Rok',
  M: 'M Miesiąc',
  D: 'D Dekada',
  P: 'P Półrocze',
  J: 'J Dzień',
  K: 'K Kwartał',
} as const;

export type TaxPeriodType = keyof typeof taxPeriodTypes;

const firstYear = 2011;
const months =
  'Styczeń Luty Marzec Kwiecień Maj Czerwiec Lipiec Sierpień Wrzesień Październik Listopad Grudzień';

const numbered = (names: readonly string[], first = 1): SelectOption<number>[] =>
  names.map((label, index) => ({ value: first + index, label }));

const part = (label: string, options: SelectOption<number>[], value: number) =>
  new FormFieldControl<number>({ label, required: true, options, value });

/** For which time a tax is paid; the present one by itself. */
export function taxPeriodFields() {
  const today = dayFromToday();
  const [year, month, day] = numbersOf(today);
  const years = Array.from({ length: year - firstYear + 1 }, (_, index) => String(firstYear + index));
  return {
    usPeriodType: new FormFieldControl<TaxPeriodType>({
      label: 'OKRES',
      required: true,
      options: Object.entries(taxPeriodTypes).map(([value, label]) => {
        return { value: value as TaxPeriodType, label };
      }),
    }),
    usPeriodYear: part('ROK', numbered(years, firstYear), year),
    usPeriodMonth: part('MIESIĄC', numbered(months.split(' ')), month),
    usPeriodDecade: part(
      'DEKADA',
      numbered(['I pierwsza', 'II druga', 'III trzecia']),
      Math.min(Math.ceil(day / 10), 3),
    ),
    usPeriodSemester: part('PÓŁROCZE', numbered(['I pierwsze', 'II drugie']), Math.ceil(month / 6)),
    usPeriodQuarter: part(
      'KWARTAŁ',
      numbered(['I pierwszy', 'II drugi', 'III trzeci', 'IV czwarty']),
      Math.ceil(month / 3),
    ),
    usPeriodDay: new FormFieldControl<Day>({ label: 'DZIEŃ', required: true, value: today }),
  };
}

export type TaxPeriodControls = ReturnType<typeof taxPeriodFields>;

/** What the customer chooses beside the kind of period, in the bank's order. A day is all three numbers in one. */
export const periodParts = {
  R: ['usPeriodYear'],
  M: ['usPeriodYear', 'usPeriodMonth'],
  D: ['usPeriodYear', 'usPeriodMonth', 'usPeriodDecade'],
  P: ['usPeriodYear', 'usPeriodSemester'],
  J: [],
  K: ['usPeriodYear', 'usPeriodQuarter'],
} as const satisfies Record<TaxPeriodType, readonly (keyof TaxPeriodControls)[]>;

/** As long as no kind of period is chosen, the customer is asked for the year. */
export const shownPeriodParts = (type: TaxPeriodType | null) => periodParts[type ?? 'R'];

/** Not every tax is for a time, and no kind of period needs all fields. Those that it does not show may be empty. */
export function offerTaxPeriod(controls: TaxPeriodControls, isOffered: boolean): void {
  const { usPeriodType, usPeriodDay } = controls;
  const shown: readonly string[] = shownPeriodParts(usPeriodType.value);
  usPeriodType.setEnabled(isOffered);
  usPeriodDay.setEnabled(isOffered && usPeriodType.value === 'J');
  for (const name of Object.values(periodParts).flat())
    controls[name].setEnabled(isOffered && shown.includes(name));
}

interface UsPeriod {
  readonly usPeriodType: string | null;
  readonly usPeriod1: number | null;
  readonly usPeriod2: number | null;
  readonly usPeriod3: number | null;
}

/** The period as it is sent; all empty where the tax has none. */
export function mapUsPeriod(controls: TaxPeriodControls): UsPeriod {
  const { usPeriodType, usPeriodDay } = controls;
  const type = usPeriodType.model.enabled ? usPeriodType.value : null;
  const day = usPeriodDay.value;
  const numbers =
    type === 'J' && day ? numbersOf(day) : type ? periodParts[type].map((name) => controls[name].value) : [];
  const [usPeriod1 = null, usPeriod2 = null, usPeriod3 = null] = numbers;
  return { usPeriodType: type, usPeriod1, usPeriod2, usPeriod3 };
}

/** "M Miesiąc Maj 2026" */
export function mapUsPeriodText(controls: TaxPeriodControls): string | null {
  const { usPeriodType, usPeriodDay } = controls;
  const type = usPeriodType.model.enabled ? usPeriodType.value : null;
  if (!type) return null;
  const parts =
    type === 'J'
      ? [formatDateText(usPeriodDay.value)]
      : [...periodParts[type]].reverse().map((name) => controls[name].chosenLabel);
  return [taxPeriodTypes[type], ...parts].join(' ');
}

/** Takes over the period of an order or a saved recipient; the bank keeps its numbers as texts, such as "05". */
export function applyUsPeriodValues(
  controls: TaxPeriodControls,
  type: string | null,
  numbers: readonly (string | number | null)[],
): void {
  const kind = controls.usPeriodType.choose(type as TaxPeriodType | null).value;
  if (!kind || !type) return;
  if (kind === 'J') controls.usPeriodDay.setValue(existingDay(numbers.map(Number)));
  for (const [index, name] of periodParts[kind].entries()) controls[name].choose(Number(numbers[index]));
}

/** Nothing where there is no such day: the customer chooses one. */
function existingDay([year = 0, month = 0, day = 0]: readonly number[]): Day | null {
  const date = new Date(Date.UTC(year, month - 1, day));
  return date.getUTCMonth() === month - 1 && date.getUTCDate() === day ? dayOf(year, month, day) : null;
}
