import { expect, it } from 'vitest';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { SessionCounter, SessionWarningState } from '../../core/session/sessionCounter.ts';
import { openOverlays } from '../../ui/dialogs/showDialog.ts';
import { AuthBloc } from './authBloc.ts';
import { watchSessionEnd } from './sessionDialogs.tsx';

it('the warning goes with a session that the bank has ended before its time', async () => {
  let isWarned = false;
  openOverlays.subscribe((overlays) => {
    isWarned = overlays.some(({ isOpen }) => isOpen);
  });
  appContext().loggedIn = true;
  watchSessionEnd();
  blocProvider.get(SessionCounter).addState(new SessionWarningState());
  await expect.poll(() => isWarned).toBe(true);
  await blocProvider.get(AuthBloc).logout({ informBank: false });
  await expect.poll(() => isWarned).toBe(false);
});
