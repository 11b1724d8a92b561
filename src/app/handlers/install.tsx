import type { Observable } from 'rxjs';
import { AuthBloc } from '../../blocs/login/authBloc';
import { appBloc } from '../../core/accessors';
import { AppStartedState } from '../../core/appBloc';
import { AppUpdateRequired, AppUpdateService } from '../../core/appUpdateService';
import type { BlocState } from '../../core/bloc/blocBase';
import { blocProvider } from '../../core/bloc/blocProvider';
import { appLogger } from '../../core/log';
import { goToLogin, pushScreen, replaceScreen } from '../../core/navigation/navigation';
import { PermissionMissingState, PermissionService } from '../../core/permissionService';
import { PushBloc } from '../../core/pushBloc';
import { QuickActionChosenState, QuickActionsBloc } from '../../core/quickActionsBloc';
import { RestRequestHooks } from '../../core/rest/hooks';
import { SessionCounter, SessionEndedState } from '../../core/sessionCounter';
import { AppUpdateScreen } from '../screens/AppUpdateScreen';
import { NoPermissionScreen } from '../screens/NoPermissionScreen';
import { handleQuickAction } from './quickAction';
import { handleRestError } from './restError';

/** The application's reactions to what happens anywhere in it. They last as long as the application. */
export function installHandlers(): void {
  RestRequestHooks.installErrorHook(handleRestError);
  void import('../../views/login/sessionDialogs').then(({ watchSessionEnd }) => watchSessionEnd());
  appBloc().addProfileLoad(async () => {
    const { accountBloc } = await import('../../blocs/accounts/accountBloc');
    await accountBloc().fetch();
  });
  on(appBloc().stateStream, AppStartedState, 'Unable to listen to push messages.', () =>
    blocProvider.get(PushBloc).configure(),
  );
  on(
    blocProvider.get(SessionCounter).stateStream,
    SessionEndedState,
    'Unable to handle session counter.',
    async () => {
      await blocProvider.get(AuthBloc).logout();
      goToLogin();
    },
  );
  on(
    blocProvider.get(AppUpdateService).stateStream,
    AppUpdateRequired,
    'Unable to present app update screen.',
    () => {
      void replaceScreen(<AppUpdateScreen />);
    },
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
