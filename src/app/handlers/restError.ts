import type { RestErrorBody } from '../../api/restError';
import type { RestRequest } from '../../api/restRequest';
import { AuthBloc } from '../../blocs/login/authBloc';
import { appContext } from '../../core/accessors';
import { blocProvider } from '../../core/bloc/blocProvider';
import { appLogger } from '../../core/log';
import { goToLogin } from '../../core/navigation/navigation';
import type { RestResponse } from '../../core/rest/restResponse';
import { delay } from '../../core/timing';
import { showMaintenance } from './maintenance';

/** The bank ended the session, or does not answer for now: that concerns the whole application. */
export async function handleRestError(_: RestRequest, response: RestResponse<RestErrorBody>): Promise<void> {
  const context = appContext();
  if (response.reply?.status === 401 && context.loggedIn) {
    try {
      await blocProvider.get(AuthBloc).logout({ informBank: false });
      goToLogin();
      await delay(200);
      const { showSessionEnded } = await import('../../views/login/sessionDialogs');
      await showSessionEnded();
    } catch (error) {
      appLogger().severe('Unable to handle rest error.', error);
    }
  }
  const wasDown = context.maintenance;
  context.maintenance = response.isServiceUnavailable;
  if (context.maintenance && !wasDown) showMaintenance();
}
