import { useId } from 'react';
import { ExpandingSection } from '../../ui/fields/ExpandingSection.tsx';
import { FormFieldCaption } from '../../ui/fields/FormFieldLabel.tsx';
import { RadioOptionGroup } from '../../ui/fields/RadioOptionGroup.tsx';
import type { NotificationScheduleFormGroup } from '../../ui/forms/notificationGroups.ts';
import { useControl } from '../../ui/forms/useControl.ts';
import { WeekdayChipsField } from './WeekdayChipsField.tsx';
import css from './NotificationScheduleField.module.css';

interface NotificationScheduleFieldProps {
  group: NotificationScheduleFormGroup;
  className?: string;
}

/** The days on which a notification may come: all, or those that the customer chooses. */
export function NotificationScheduleField({ group, className }: NotificationScheduleFieldProps) {
  const captionId = useId();
  const { everyday, weekdays } = group.controls;
  const isChosen = useControl(everyday)?.value !== true;
  return (
    <div className={className}>
      <FormFieldCaption group={useControl(group)} id={captionId} />
      <RadioOptionGroup control={everyday} labelledBy={captionId} />
      <ExpandingSection isOpen={isChosen} className={css.days}>
        <WeekdayChipsField control={weekdays} labelledBy={captionId} />
      </ExpandingSection>
    </div>
  );
}
