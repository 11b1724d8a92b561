import { appContext } from '../core/appContext.ts';
import { goToActivation, goToLogin } from '../core/navigation/navigation.ts';

/** Where a started application begins. What the customer chose meanwhile lies over it. */
export function openFirstScreen(): void {
  const context = appContext();
  const { deferredAction } = context;
  context.deferredAction = null;
  if (context.activated) {
    goToLogin();
    // Who is blocked reads so there.
    if (!context.isBlocked) deferredAction?.();
  } else goToActivation();
}
