import { useId } from 'react';
import { AmountFormField } from '../../ui/fields/AmountFormField.tsx';
import { ExpandingSection } from '../../ui/fields/ExpandingSection.tsx';
import { FormFieldCaption } from '../../ui/fields/FormFieldLabel.tsx';
import { RadioOptionGroup } from '../../ui/fields/RadioOptionGroup.tsx';
import { LabelledSwitchRow } from '../../ui/fields/SwitchField.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import type { NotificationLimitFormGroup } from '../../ui/forms/notificationGroups.ts';
import { useControl } from '../../ui/forms/useControl.ts';
import css from './NotificationLimitField.module.css';

interface NotificationLimitFieldProps {
  group: NotificationLimitFormGroup;
  /** The limit is a number of notifications, not an amount of money. */
  counts?: boolean;
}

/** An amount that counts only while it is switched on. */
export function NotificationLimitField({ group, counts }: NotificationLimitFieldProps) {
  const captionId = useId();
  const { limit, amount } = group.controls;
  const switched = useControl(limit);
  return (
    <div>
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
