import { FloatingButton } from '../../ui/buttons/FloatingButton.tsx';
import css from './ScheduleDownloadButton.module.css';

/** Stays over the lower edge of the list, which ends above it. */
export function ScheduleDownloadButton({ onPress }: { onPress: () => void }) {
  return (
    <div className={css.place}>
      <FloatingButton className={css.button} icon="download" label="Pobierz" onPress={onPress} />
    </div>
  );
}
