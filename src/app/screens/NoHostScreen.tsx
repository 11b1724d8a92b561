import { useEffect } from 'react';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { SystemMessage } from './SystemMessage.tsx';
import css from '../RootApp.module.css';

/** The page has no way to the phone, such as one that was opened with the address of an earlier start. */
export function NoHostScreen() {
  // For the browser, the address of the latest start is another place on the same page.
  useEffect(() => {
    addEventListener('hashchange', reload);
    return () => removeEventListener('hashchange', reload);
  }, []);
  return (
    <div className={css.message}>
      <SystemMessage
        picture="resources/images/error.svg"
        title="Nie udało się uruchomić aplikacji"
        text="Zamknij aplikację i otwórz ją ponownie."
      >
        <AppFilledButton label="SPRÓBUJ PONOWNIE" onPress={reload} />
      </SystemMessage>
    </div>
  );
}

const reload = () => location.reload();
