import type { Observable } from 'rxjs';
import { AppStartedState, appBloc, ProfileChangedState } from '../../core/appBloc.ts';
import { appContext, newBlocks } from '../../core/appContext.ts';
import type { BlocState } from '../../core/bloc/blocBase.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { appLogger } from '../../core/log.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { PermissionMissingState, PermissionService } from '../../core/phone/permissionService.ts';
import { PushBloc, PushMessageState } from '../../core/phone/pushBloc.ts';
import { QuickActionChosenState, QuickActionsBloc } from '../../core/phone/quickActionsBloc.ts';
import { RestRequestHooks } from '../../core/rest/requestHooks.ts';
import { SessionCounter, SessionEndedState } from '../../core/session/sessionCounter.ts';
import { followBank } from '../../core/start/bankConnection.ts';
import { AuthBloc, LoggedInState, LoggedOutState } from '../../features/login/authBloc.ts';
import { registerProfileLoads } from '../profileLoads.ts';
import { NoPermissionScreen } from '../screens/NoPermissionScreen.tsx';
import { routePushMessage } from './push.ts';
import { handleQuickAction } from './quickAction.ts';
import { handleRestError } from './restError.ts';
import { leaveSession, leaveWhenBlocked } from './sessionEnd.ts';

/** The application's reactions to what happens anywhere in it. They last as long as the application. */
export function installHandlers(): void {
  RestRequestHooks.installErrorHook(handleRestError);
  void import('../../features/login/sessionDialogs.tsx').then(({ watchSessionEnd }) => watchSessionEnd());
  followBank();
  newBlocks.subscribe(() => void leaveWhenBlocked());
  registerProfileLoads();
  on(appBloc().stateStream, AppStartedState, 'Unable to listen to push messages.', () =>
    blocProvider.get(PushBloc).configure(),
  );
  // Each profile has a BLIK of its own, or none. The session may have gone on with another one than the login shows.
  const refreshShortcuts = () => appContext().enableActions();
  const failure = 'Unable to refresh the shortcuts.';
  on(blocProvider.get(AuthBloc).stateStream, LoggedInState, failure, refreshShortcuts);
  on(blocProvider.get(AuthBloc).stateStream, LoggedOutState, failure, refreshShortcuts);
  on(appBloc().stateStream, ProfileChangedState, failure, refreshShortcuts);
  on(
    blocProvider.get(SessionCounter).stateStream,
    SessionEndedState,
    'Unable to handle session counter.',
    () => leaveSession(),
  );
  on(
    blocProvider.get(PermissionService).stateStream,
    PermissionMissingState,
    'Unable to present no permission screen.',
    (missing) => {
      void pushScreen(<NoPermissionScreen missing={missing} />);
    },
  );
  on(
    blocProvider.get(QuickActionsBloc).stateStream,
    QuickActionChosenState,
    'Unable to handle quick action.',
    handleQuickAction,
  );
  on(
    blocProvider.get(PushBloc).stateStream,
    PushMessageState,
    'Unable to handle push message.',
    routePushMessage,
  );
}

/** Reacts to one kind of state; a reaction that fails is logged and the next state is heard all the same. */
function on<S extends BlocState>(
  states: Observable<BlocState>,
  kind: new (...args: never[]) => S,
  failure: string,
  react: (state: S) => void | Promise<void>,
): void {
  states.subscribe(async (state) => {
    if (!(state instanceof kind)) return;
    try {
      await react(state);
    } catch (error) {
      appLogger().severe(failure, error);
    }
  });
}
