import { appBloc, ProfileChangeErrorState } from '../../core/appBloc.ts';
import { showGlobalOverlay } from '../../ui/dialogs/waiting.ts';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';
import { chooseProfile } from '../login/chooseProfile.tsx';

/** Goes on with another profile of the customer; every open page then starts anew. */
export async function changeProfile(): Promise<void> {
  const profile = await chooseProfile();
  if (!profile) return;
  dismissNotification();
  const app = appBloc();
  await showGlobalOverlay(async () => {
    await (app.context.loggedIn ? app.changeProfile(profile) : app.changeProfileSimple(profile));
    if (app.currentState instanceof ProfileChangeErrorState)
      notifyError(
        'Profil',
        'Nie udało się zmienić profilu. Jeśli problem będzie sie powtarzał, skontaktuj się z obsługą Banku.',
      );
  });
}
