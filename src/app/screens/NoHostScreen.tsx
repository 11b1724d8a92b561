import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { SystemMessage } from './SystemMessage.tsx';
import css from '../RootApp.module.css';

/** The page has no way to the phone, such as one that was opened with the address of an earlier start. */
export function NoHostScreen() {
  return (
    <div className={css.message}>
      <SystemMessage
        picture="resources/images/error.svg"
        title="Nie udało się uruchomić aplikacji"
        text="Zamknij aplikację i otwórz ją ponownie."
      >
        <AppFilledButton label="SPRÓBUJ PONOWNIE" onPress={() => location.reload()} />
      </SystemMessage>
    </div>
  );
}
