import { useEffect, useState } from 'react';
import { debounceTime, distinctUntilChanged, filter, map, merge } from 'rxjs';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { goToLogin } from '../../core/navigation/navigation.ts';
import { earlierDoubtEnds } from '../../core/session/doubts.ts';
import {
  SessionCheckState,
  SessionCounter,
  SessionWarningState,
  warningSeconds,
} from '../../core/session/sessionCounter.ts';
import { AppDialog } from '../../ui/dialogs/AppDialog.tsx';
import { askToConfirm } from '../../ui/dialogs/askToConfirm.tsx';
import { showDialog } from '../../ui/dialogs/showDialog.ts';
import { AuthBloc, LoggedOutState } from './authBloc.ts';

/** Asks a customer who has pressed "Wyloguj". */
export async function askToLogOut(): Promise<void> {
  const isSure = await askToConfirm({
    title: 'Wylogowanie',
    text: 'Czy chcesz się wylogować?',
    confirm: 'WYLOGUJ',
  });
  if (isSure) await logOut();
}

/** Tells of the end of a session that the customer did not end himself. `doubt`: see `findDoubt`. */
export async function showSessionEnded(doubt: string | null): Promise<void> {
  const logsIn = await askToConfirm({
    title: 'Sesja',
    text: ['Sesja została zakończona.', doubt].filter(Boolean).join(' '),
    confirm: 'ZALOGUJ',
    cancel: 'ZAMKNIJ',
    isNews: true,
  });
  if (logsIn) goToLogin(true);
}

/**
 * After a start. The dialog waits while a page lies over the screens, and goes once the customer has read there what
 * became of the operation. Answers whether he logs in to look for it.
 */
export async function showEarlierDoubt(doubt: string): Promise<boolean> {
  const logsIn = await askToConfirm({
    title: 'Ostatnia operacja',
    text: doubt,
    confirm: 'ZALOGUJ',
    cancel: 'ZAMKNIJ',
    isNews: true,
    isOver: earlierDoubtEnds(doubt),
  });
  if (logsIn) goToLogin(true);
  return logsIn;
}

/**
 * Asks, in the last seconds of a session that nobody uses, whether the customer stays. Any sign of him ends the
 * question, also one that the counter alone notices, such as a return to the application. So does the bank when it
 * ends the session first.
 */
export function watchSessionEnd(): void {
  let close: (() => void) | null = null;
  const logouts = blocProvider
    .get(AuthBloc)
    .stateStream.pipe(filter((state) => state instanceof LoggedOutState));
  merge(blocProvider.get(SessionCounter).stateStream, logouts)
    .pipe(
      filter((state) => !(state instanceof SessionCheckState)),
      // A tick comes just before each warning; alone it says that all is well.
      debounceTime(0),
      map((state) => state instanceof SessionWarningState),
      distinctUntilChanged(),
    )
    .subscribe((isEnding) => {
      if (!isEnding) return close?.();
      void showDialog((closeDialog) => {
        close = () => closeDialog();
        return <SessionEndingDialog />;
      }, null);
    });
}

function SessionEndingDialog() {
  const [left, setLeft] = useState(warningSeconds);
  useEffect(() => {
    const timer = setInterval(() => setLeft((seconds) => Math.max(seconds - 1, 0)), 1000);
    return () => clearInterval(timer);
  }, []);
  const stay = () => blocProvider.get(SessionCounter).registerActivity();
  return (
    <AppDialog
      title="Sesja"
      text={`Za ${left} s nastąpi wylogowanie z\u00a0powodu braku aktywności.`}
      onClose={stay}
      actions={[
        { label: 'WYLOGUJ', decides: true, onPress: () => void logOut() },
        { label: 'ZOSTAŃ', onPress: stay },
      ]}
    />
  );
}

export async function logOut(): Promise<void> {
  await blocProvider.get(AuthBloc).logout();
  goToLogin();
}
