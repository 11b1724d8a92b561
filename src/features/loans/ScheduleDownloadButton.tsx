import { Icon } from '../../ui/icons/Icon.tsx';
import css from './ScheduleDownloadButton.module.css';

/** Stays over the lower edge of the list, which ends above it. */
export function ScheduleDownloadButton({ onPress }: { onPress: () => void }) {
  return (
    <div className={css.place}>
      <button type="button" className={css.button} onClick={onPress}>
        <Icon name="download" size={24} />
        Pobierz
      </button>
    </div>
  );
}
