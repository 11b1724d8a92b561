import { useId } from 'react';
import type { NotificationLimitFormGroup } from '../forms/notificationGroups.ts';
import { useControl } from '../forms/useControl.ts';
import { AmountFormField } from './AmountFormField.tsx';
import { ExpandingSection } from './ExpandingSection.tsx';
import { FormFieldCaption } from './FormFieldLabel.tsx';
import { RadioOptionGroup } from './RadioOptionGroup.tsx';
import { LabelledSwitchRow } from './SwitchField.tsx';
import { TextInputField } from './TextInputField.tsx';
import css from './NotificationLimitField.module.css';

interface NotificationLimitFieldProps {
  group: NotificationLimitFormGroup;
  /** It limits a number of notifications, not an amount of money. */
  counts?: boolean;
  className?: string;
}

/** An amount that counts only while it is switched on. */
export function NotificationLimitField({ group, counts, className }: NotificationLimitFieldProps) {
  const captionId = useId();
  const { limit, amount } = group.controls;
  const switched = useControl(limit);
  return (
    <div className={className}>
      <FormFieldCaption group={useControl(group)} id={captionId} />
      {switched?.options.length ? (
        <RadioOptionGroup control={limit} labelledBy={captionId} />
      ) : (
        <LabelledSwitchRow control={limit} />
      )}
      <ExpandingSection isOpen={switched?.value === true} className={css.amount}>
        {counts ? (
          <TextInputField control={amount} labelledBy={captionId} keyboard="numeric" showCounter={false} />
        ) : (
          <AmountFormField control={amount} labelledBy={captionId} />
        )}
      </ExpandingSection>
    </div>
  );
}
