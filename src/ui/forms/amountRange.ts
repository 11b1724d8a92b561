/*
 * Builds a filter of two amount fields on FormControlGroup, which supplies their joint value,
 * validation and locking.
 */
import { FormControlGroup } from './formControlGroup.ts';
import { FormFieldControl } from './formFieldControl.ts';
import { FormValidators } from './validators.ts';

/**
 * Makes a new control on each call: the two fields hold separate values, and the group disposes
 * each.
 */
const bound = (hint: string) =>
  new FormFieldControl<string>({
    hint,
    maxLength: 12,
    validators: [FormValidators.min(0, false), FormValidators.max(10_000_000)],
  });

/** The bounds between which a list shows its amounts. */
export class AmountRangeFilterGroup extends FormControlGroup<{
  rangeDown: FormFieldControl<string>;
  rangeUp: FormFieldControl<string>;
}> {
  constructor() {
    // Because settings are passed, the group is ready at once, without a call to setReady.
    super({ rangeDown: bound('Kwota od'), rangeUp: bound('Kwota do') }, { label: 'ZAKRES KWOT' });
  }
}
