import { appContext } from '../core/accessors';
import { goToActivation, goToLogin } from '../core/navigation/navigation';

/** Where a started application begins: what the customer chose meanwhile comes first. */
export function openFirstScreen(): void {
  const context = appContext();
  const { deferredAction } = context;
  context.deferredAction = null;
  if (!context.activated) goToActivation();
  else if (deferredAction) deferredAction();
  else goToLogin();
}
