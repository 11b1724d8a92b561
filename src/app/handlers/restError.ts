import type { RestErrorBody } from '../../api/restError.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { appLogger } from '../../core/log.ts';
import { goToLogin } from '../../core/navigation/navigation.ts';
import type { RestResponse } from '../../core/rest/restResponse.ts';
import { delay } from '../../core/timing.ts';
import { AuthBloc } from '../../features/login/authBloc.ts';
import { showMaintenance } from './maintenance.tsx';

/** The bank ended the session, or does not answer for now: that concerns the whole application. */
export async function handleRestError(_: RestRequest, response: RestResponse<RestErrorBody>): Promise<void> {
  const context = appContext();
  if (response.reply?.status === 401 && context.loggedIn) {
    try {
      await blocProvider.get(AuthBloc).logout({ informBank: false });
      goToLogin();
      await delay(200);
      const { showSessionEnded } = await import('../../features/login/sessionDialogs.tsx');
      await showSessionEnded();
    } catch (error) {
      appLogger().severe('Unable to handle rest error.', error);
    }
  }
  const wasDown = context.maintenance;
  context.maintenance = response.isServiceUnavailable;
  if (context.maintenance && !wasDown) showMaintenance();
}
