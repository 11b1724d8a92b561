import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { goHome, goToLogin } from '../../core/navigation/navigation.ts';
import { AuthBloc } from './authBloc.ts';

/** Opens a screen at once, or after the login over the home screen's tab for transfers. */
export function runAfterLogin(open: () => unknown): unknown {
  if (appContext().loggedIn) return open();
  blocProvider.get(AuthBloc).setCallback(() => {
    goHome('transfers');
    void open();
  });
  return goToLogin(true);
}
