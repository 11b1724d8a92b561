import type { AmountRangeFilterGroup } from '../forms/amountRange';
import { useControl } from '../forms/useControl';
import { AmountFormField } from './AmountFormField';
import css from './AmountRangeField.module.css';
import { FormFieldCaption } from './FormFieldLabel';

interface AmountRangeFieldProps {
  group: AmountRangeFilterGroup;
  className?: string;
}

/** The least and the most that a list's amounts may be. */
export function AmountRangeField({ group, className }: AmountRangeFieldProps) {
  return (
    <div className={className}>
      <FormFieldCaption group={useControl(group)} markOptional={false} />
      <div className={css.amounts}>
        <AmountFormField control={group.controls.rangeDown} />
        <AmountFormField control={group.controls.rangeUp} />
      </div>
    </div>
  );
}
