import type { NotificationLimitFormGroup } from '../forms/notificationGroups.ts';
import { useControl } from '../forms/useControl.ts';
import { AmountFormField } from './AmountFormField.tsx';
import { ExpandingSection } from './ExpandingSection.tsx';
import { FormFieldCaption } from './FormFieldLabel.tsx';
import { RadioOptionGroup } from './RadioOptionGroup.tsx';
import { LabelledSwitchRow } from './SwitchField.tsx';
import css from './NotificationLimitField.module.css';

interface NotificationLimitFieldProps {
  group: NotificationLimitFormGroup;
  className?: string;
}

/** An amount that counts only while it is switched on. */
export function NotificationLimitField({ group, className }: NotificationLimitFieldProps) {
  const { limit, amount } = group.controls;
  const switched = useControl(limit);
  return (
    <div className={className}>
      <FormFieldCaption group={useControl(group)} />
      {switched?.options.length ? (
        <RadioOptionGroup control={limit} />
      ) : (
        <LabelledSwitchRow control={limit} />
      )}
      <ExpandingSection isOpen={switched?.value === true} className={css.amount}>
        <AmountFormField control={amount} />
      </ExpandingSection>
    </div>
  );
}
