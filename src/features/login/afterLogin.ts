import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { goHome, goToLogin } from '../../core/navigation/navigation.ts';
import { AuthBloc } from './authBloc.ts';

/** Asks for the login where there is none, and opens a screen over the home screen's tab for transfers. */
export function runAfterLogin(open: () => unknown): void {
  const run = () => {
    goHome(2);
    void open();
  };
  if (appContext().loggedIn) run();
  else {
    blocProvider.get(AuthBloc).setCallback(run);
    goToLogin(true);
  }
}
