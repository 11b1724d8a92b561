import { translate } from '../../core/translate.ts';
import type { ConsentItem, Regulation } from '../../models/regulation.ts';
import { FormControlGroup } from '../../ui/forms/formControlGroup.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { onceFinished } from '../../ui/forms/validators.ts';

const regulationAcceptedValidator = onceFinished<ConsentItem>((item) =>
  item?.accepted ? null : translate('validator_notConfirmRegulation'),
);

/** One box for each regulation that the customer is asked to accept. */
export class ConsentsForm extends FormControlGroup {
  constructor() {
    super({}, {});
  }

  get consents(): FormFieldControl<ConsentItem>[] {
    return this.names.map((name) => this.control(name) as FormFieldControl<ConsentItem>);
  }

  /** Takes the place of what was asked before; `agreed` has what the customer accepted earlier. */
  ask(regulations: readonly Regulation[], agreed: ReadonlySet<number | null> = new Set()): void {
    for (const name of this.names) this.remove(name);
    for (const regulation of regulations) {
      const { id, name, required } = regulation;
      const consent = new FormFieldControl<ConsentItem>({
        value: { accepted: agreed.has(id), regulation },
        label: name,
        required: required === true,
        validators: required ? [regulationAcceptedValidator] : [],
      });
      this.add(`regulation_${id}`, consent);
    }
  }

  /** What is not accepted yet is no mistake before the form is sent. */
  override recheck(): void {}

  /** As the bank wants them beside an order. */
  get agreements(): { agreedFileIds: number[]; notAgreedFileIds: number[] } {
    const items = this.consents.map(({ value }) => value).filter((value) => value !== null);
    const idsOf = (accepted: boolean) =>
      items.filter((item) => item.accepted === accepted).map(({ regulation }) => regulation.id!);
    return { agreedFileIds: idsOf(true), notAgreedFileIds: idsOf(false) };
  }
}
