import { type Day, dayFromToday } from '../../core/dates.ts';
import { FormControlGroup, type FormPatch, type FormValues } from './formControlGroup.ts';
import { FormFieldControl } from './formFieldControl.ts';

export type DateRange = 'empty' | 'last7days' | 'last30days' | 'custom';

/** What a calendar offers. */
export interface DateBounds {
  /** The day on which the calendar opens while the field is empty; today without it. */
  initialDate?: Day;
  /** A year before and after that day without them. */
  firstDate?: Day;
  lastDate?: Day;
}

/** How far the ready-made ranges reach back from today. */
const daysBack: Partial<Record<DateRange, number>> = { last7days: 6, last30days: 30 };

interface DateRangeMembers {
  mode: FormFieldControl<DateRange>;
  rangeDown: FormFieldControl<Day>;
  rangeUp: FormFieldControl<Day>;
}

/** A period of time: one of the ready-made ones, or two dates that the customer picks. */
export class DateRangeFormGroup extends FormControlGroup<DateRangeMembers> {
  constructor() {
    super(
      {
        mode: new FormFieldControl<DateRange>({
          options: [
            { value: 'empty', label: '- wybierz -', colour: 'text-hint' },
            { value: 'last7days', label: 'Ostatnie 7 dni' },
            { value: 'last30days', label: 'Ostatnie 30 dni' },
            { value: 'custom', label: 'Własny zakres dat' },
          ],
        }),
        rangeDown: new FormFieldControl<Day>({ label: 'Data od' }),
        rangeUp: new FormFieldControl<Day>({ label: 'Data do' }),
      },
      { label: 'ZAKRES CZASOWY' },
    );
  }

  override get value(): FormValues<DateRangeMembers> {
    const mode = this.controls.mode.value;
    if (mode === 'empty') return { mode, rangeDown: null, rangeUp: null };
    const days = mode && daysBack[mode];
    return days ? { mode, rangeDown: dayFromToday(-days), rangeUp: dayFromToday() } : super.value;
  }

  override setValue(values: FormPatch<DateRangeMembers>): this {
    super.setValue(values);
    const { mode, rangeDown, rangeUp } = this.controls;
    if (mode.value !== 'custom') this.resetDates();
    else if (!rangeDown.value && !rangeUp.value) mode.setValue('empty');
    return this;
  }

  override reset(): void {
    this.controls.mode.setValue('empty');
    this.resetDates();
  }

  private resetDates(): void {
    this.controls.rangeDown.reset();
    this.controls.rangeUp.reset();
  }
}
