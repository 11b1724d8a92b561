import { appContext } from '../core/appContext.ts';
import { goToActivation, goToLogin } from '../core/navigation/navigation.ts';

/** Where a started application begins: what the customer chose meanwhile comes first. */
export function openFirstScreen(): void {
  const context = appContext();
  const { deferredAction } = context;
  context.deferredAction = null;
  if (!context.activated) goToActivation();
  else if (deferredAction) deferredAction();
  else goToLogin();
}
