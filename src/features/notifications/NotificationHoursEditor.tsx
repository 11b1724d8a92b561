import { type TransitionEvent, useId, useRef } from 'react';
import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { ExpandingSection } from '../../ui/fields/ExpandingSection.tsx';
import { FormFieldCaption } from '../../ui/fields/FormFieldLabel.tsx';
import { RadioOptionGroup } from '../../ui/fields/RadioOptionGroup.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import type { NotificationHoursFormGroup } from '../../ui/forms/notificationGroups.ts';
import { useControl } from '../../ui/forms/useControl.ts';
import { scrollBehavior } from '../../ui/motion.ts';
import { HourChipsField } from './HourChipsField.tsx';
import css from './NotificationHoursEditor.module.css';

interface NotificationHoursEditorProps {
  group: NotificationHoursFormGroup;
  className?: string;
}

/** The hours at which a notification may come: all, or those that the customer lists. */
export function NotificationHoursEditor({ group, className }: NotificationHoursEditorProps) {
  const captionId = useId();
  const { allDay, hours } = group.controls;
  const isListed = useControl(allDay)?.value !== true;

  const row = useRef<HTMLDivElement>(null);

  /** The error slides open under the box, which may stand at the lower edge of the page. */
  function showError({ propertyName }: TransitionEvent): void {
    if (propertyName !== 'grid-template-rows' || group.addHour.model.errors.length === 0) return;
    row.current?.scrollIntoView({ block: 'nearest', behavior: scrollBehavior() });
  }

  function add(): void {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    void group.addTypedHour();
  }

  return (
    <div className={className} onTransitionEnd={showError}>
      <FormFieldCaption group={useControl(group)} id={captionId} />
      <RadioOptionGroup control={allDay} labelledBy={captionId} />
      <ExpandingSection isOpen={isListed} className={css.listed}>
        <HourChipsField control={hours} labelledBy={captionId} />
        <div ref={row} className={css.row}>
          <TextInputField
            className={css.hour}
            control={group.addHour}
            keyboard="numeric"
            showClearButton={false}
            showCounter={false}
          />
          <AppIconButton
            className={css.add}
            icon="circle-plus"
            size={32}
            label="Dodaj godzinę"
            onPress={add}
          />
        </div>
      </ExpandingSection>
    </div>
  );
}
