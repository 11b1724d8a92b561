import { appContext } from '../core/accessors';
import { goToActivation, goToLogin } from '../core/navigation/navigation';

/** Where a started application begins: what the customer chose meanwhile comes first. */
export function openFirstScreen(): void {
  const context = appContext();
  const { deferredAction } = context;
  context.deferredAction = null;
  if (deferredAction) deferredAction();
  else if (context.activated) goToLogin();
  else goToActivation();
}
