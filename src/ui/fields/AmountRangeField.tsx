import type { AmountRangeFilterGroup } from '../forms/amountRange.ts';
import { useControl } from '../forms/useControl.ts';
import { AmountFormField } from './AmountFormField.tsx';
import { FieldPair } from './FieldPair.tsx';
import { FormFieldCaption } from './FormFieldLabel.tsx';

/** The least and the most that a list's amounts may be. */
export function AmountRangeField({ group }: { group: AmountRangeFilterGroup }) {
  return (
    <div>
      <FormFieldCaption group={useControl(group)} markOptional={false} />
      <FieldPair>
        <AmountFormField control={group.controls.rangeDown} />
        <AmountFormField control={group.controls.rangeUp} />
      </FieldPair>
    </div>
  );
}
