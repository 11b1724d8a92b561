import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { goHome, goToLogin, type HomeTab } from '../../core/navigation/navigation.ts';
import { AuthBloc } from './authBloc.ts';

/** Opens a screen at once, or after the login over this tab of the home screen. */
export function runAfterLogin(tab: HomeTab, open: () => unknown): unknown {
  if (appContext().loggedIn) return open();
  blocProvider.get(AuthBloc).setCallback(() => {
    goHome(tab);
    void open();
  });
  return goToLogin(true);
}
