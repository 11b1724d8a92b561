import { useId } from 'react';
import type { DateBounds, DateRangeFormGroup } from '../forms/dateRange.ts';
import { useControl } from '../forms/useControl.ts';
import { DateField } from './DateField.tsx';
import { DropdownSelectField } from './DropdownSelectField.tsx';
import { ExpandingSection } from './ExpandingSection.tsx';
import { FieldPair } from './FieldPair.tsx';
import { FormFieldCaption } from './FormFieldLabel.tsx';
import css from './DateRangeField.module.css';

interface DateRangeFieldProps {
  group: DateRangeFormGroup;
  from?: DateBounds;
  to?: DateBounds;
}

/** A period of time: a ready-made one, or two days of the customer's own. */
export function DateRangeField({ group, from, to }: DateRangeFieldProps) {
  const captionId = useId();
  const { mode, rangeDown, rangeUp } = group.controls;
  const isCustom = useControl(mode)?.value === 'custom';
  return (
    <div>
      <FormFieldCaption group={useControl(group)} markOptional={false} id={captionId} />
      <DropdownSelectField control={mode} labelledBy={captionId} />
      <ExpandingSection isOpen={isCustom} className={css.dates}>
        <FieldPair>
          <DateField control={rangeDown} markOptional={false} {...from} />
          <DateField control={rangeUp} markOptional={false} {...to} />
        </FieldPair>
      </ExpandingSection>
    </div>
  );
}
