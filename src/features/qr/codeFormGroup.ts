import { translate } from '../../core/translate.ts';
import { FormControlGroup } from '../../ui/forms/formControlGroup.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FormValidators, onceFinished } from '../../ui/forms/validators.ts';

const digitsOnly = onceFinished<string>((value) =>
  /^\d+$/.test(value ?? '') ? null : translate('validator_int'),
);

/** The digits under a code that the customer does not scan. */
export class CodeFormGroup extends FormControlGroup<{ code: FormFieldControl<string> }> {
  constructor() {
    const code = new FormFieldControl<string>({
      label: 'CYFROWY KOD QR',
      hint: 'Wprowadź kod',
      required: true,
      validators: [digitsOnly, FormValidators.maxLength(20)],
    });
    super({ code }, {});
  }
}
