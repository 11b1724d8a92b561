import { appBloc, ProfileChangeErrorState } from '../../core/appBloc.ts';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';
import { chooseProfile } from '../login/chooseProfile.tsx';

/** Goes on with another profile of the customer; every open page then starts anew. */
export async function changeProfile(): Promise<void> {
  const profile = await chooseProfile();
  if (!profile) return;
  dismissNotification();
  const app = appBloc();
  const { loggedIn } = app.context;
  await (loggedIn ? app.changeProfile(profile) : app.changeProfileSimple(profile));
  // Whose session has ended meanwhile reads that.
  if (app.currentState instanceof ProfileChangeErrorState && app.context.loggedIn === loggedIn)
    notifyError(
      'Profil',
      'Nie udało się zmienić profilu. Jeśli problem będzie sie powtarzał, skontaktuj się z obsługą Banku.',
    );
}
