import type { ReactNode } from 'react';
import { ExpandingSection } from '../../ui/fields/ExpandingSection.tsx';
import { useControl } from '../../ui/forms/useControl.ts';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { NotificationHoursEditor } from './NotificationHoursEditor.tsx';
import { NotificationScheduleField } from './NotificationScheduleField.tsx';
import { NotificationsActiveSwitch } from './NotificationsActiveSwitch.tsx';
import type { NotificationChannel } from './pushNotificationForm.ts';
import type { ScheduledControls } from './scheduledNotificationForm.ts';
import css from './NotificationOptions.module.css';

interface NotificationOptionsProps {
  form: { readonly controls: ScheduledControls; readonly channel: NotificationChannel | null };
  children: ReactNode;
}

/** The switch of one kind of notifications; what lies under it comes and goes with it. */
export function NotificationOptions({ form, children }: NotificationOptionsProps) {
  return (
    <>
      <NotificationsActiveSwitch form={form} />
      <ExpandingSection isOpen={useControl(form.controls.active)?.value === true}>
        <AppDivider className={css.line} />
        {children}
      </ExpandingSection>
    </>
  );
}

export function NotificationTimes({ controls }: { controls: ScheduledControls }) {
  return (
    <>
      <NotificationScheduleField className={css.group} group={controls.weekdays} />
      <NotificationHoursEditor className={css.group} group={controls.hours} />
    </>
  );
}
