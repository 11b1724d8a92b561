import { createElement } from 'react';
import { appContext } from '../core/accessors';
import { blocProvider } from '../core/bloc/blocProvider';
import { appLogger } from '../core/log';
import { LoggerBloc } from '../core/loggerBloc';
import { handleBackKey } from '../core/navigation/backKey';
import { outerNavigator, screenNavigator } from '../core/navigation/navigation';
import { QuickActionsBloc } from '../core/quickActionsBloc';
import { RestRequestHooks } from '../core/rest/hooks';
import { signRequest } from '../core/rest/preparer';
import { RewsService } from '../core/rewsService';
import { SessionCounter } from '../core/sessionCounter';
import { ThemeBloc, ThemeChangedState } from '../core/themeBloc';
import { TranslateBloc } from '../core/translateBloc';
import { host } from '../platform/host';
import { type LifecycleState, onLifecycle } from '../platform/lifecycle';
import { lockPortrait } from '../platform/screen';
import { type ThemeRecord, themes } from '../ui/theme/themes';
import { applyTheme } from '../ui/theme/variables';
import { installHandlers } from './handlers/install';
import { registerMainScreens } from './mainScreens';
import { quickActions } from './quickActions';
import { ScreensPage } from './RootApp';
import { SplashScreen } from './screens/SplashScreen';

/** Ties the application's services together and opens the first screen. Runs once, before anything is drawn. */
export async function startRoot(): Promise<void> {
  blocProvider.get(LoggerBloc);
  onLifecycle(handleLifecycle);
  host().on('back', handleBackKey);
  RestRequestHooks.installRequestPreparer(signRequest);
  installHandlers();
  registerMainScreens();
  void blocProvider.get(QuickActionsBloc).setActions(quickActions);
  loadTheme();
  void lockPortrait().catch((error) => appLogger().warning('Unable to lock the screen upright.', error));
  await blocProvider.get(TranslateBloc).load(navigator.language);
  void outerNavigator.push(createElement(ScreensPage));
  void screenNavigator.push(createElement(SplashScreen));
}

function loadTheme(): void {
  const bloc = blocProvider.get(ThemeBloc<ThemeRecord>);
  bloc.setItems(themes);
  bloc.stateStream.subscribe((state) => {
    if (state instanceof ThemeChangedState && bloc.current) applyTheme(bloc.current);
  });
  void bloc.loadTheme();
}

/** A session counts only while the customer sees the application. */
function handleLifecycle(state: LifecycleState): void {
  appLogger().info(`Current application state: ${state}`);
  if (!appContext().loggedIn) return;
  const counter = blocProvider.get(SessionCounter);
  const rews = blocProvider.get(RewsService);
  if (state === 'resumed') {
    if (counter.checkNow()) return;
    counter.restart();
    rews.start();
  } else if (state !== 'detached') {
    counter.stop();
    rews.stop();
  }
}
