import { appContext } from '../core/appContext.ts';
import { blocProvider } from '../core/bloc/blocProvider.ts';
import { goToActivation, goToLogin } from '../core/navigation/navigation.ts';
import { AuthBloc } from '../features/login/authBloc.ts';

/** Where a started application begins. What the customer chose meanwhile lies over it. */
export function openFirstScreen(): void {
  const context = appContext();
  const { deferredAction } = context;
  context.deferredAction = null;
  if (context.activated) {
    goToLogin();
    deferredAction?.();
  } else goToActivation();
}

/** The bank is back. A session from before the break would be in the next login's way. */
export async function leaveMaintenance(): Promise<void> {
  if (appContext().loggedIn) await blocProvider.get(AuthBloc).logout();
  openFirstScreen();
}
