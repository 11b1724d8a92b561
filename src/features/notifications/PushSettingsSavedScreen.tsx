import { SuccessScreen } from '../../ui/states/SuccessScreen.tsx';
import type { Summary } from './pushNotificationForm.ts';
import css from './PushSettingsSavedScreen.module.css';

/** What the bank keeps from now on. */
export function PushSettingsSavedScreen({ title, summary }: { title: string; summary: Summary }) {
  return (
    <SuccessScreen
      header={title}
      body={
        <dl className={css.summary}>
          {[...summary].map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
      }
      backLabel="ZAKOŃCZ"
      leadsHome={false}
    />
  );
}
