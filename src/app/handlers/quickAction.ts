import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { goToLogin } from '../../core/navigation/navigation.ts';
import type { QuickActionChosenState } from '../../core/phone/quickActionsBloc.ts';
import { AuthBloc } from '../../features/login/authBloc.ts';

const withoutLogin = ['action_blik', 'action_blik_outside'];

/** A shortcut runs at once, after the login that it needs, or when the application has started. */
export function handleQuickAction({ type, run }: QuickActionChosenState): void {
  const context = appContext();
  // The launcher may still show the shortcuts of a customer whom the phone has forgotten.
  if (context.started && !context.activated) return;
  const needsLogin = !withoutLogin.includes(type) && !context.loggedIn;
  if (needsLogin) blocProvider.get(AuthBloc).setCallback(run);
  if (context.started) {
    if (needsLogin) goToLogin(true);
    else run();
  } else if (!needsLogin) context.deferredAction = run;
}
