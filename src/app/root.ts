import { createElement } from 'react';
import { firstValueFrom } from 'rxjs';
import { appContext } from '../core/appContext.ts';
import { blocProvider } from '../core/bloc/blocProvider.ts';
import { appLogger } from '../core/log.ts';
import { LoggerBloc } from '../core/loggerBloc.ts';
import { handleBackKey } from '../core/navigation/backKey.ts';
import { outerNavigator, screenNavigator } from '../core/navigation/navigation.ts';
import { QuickActionsBloc } from '../core/phone/quickActionsBloc.ts';
import { signRequest } from '../core/rest/preparer.ts';
import { RestRequestHooks } from '../core/rest/requestHooks.ts';
import { setAway } from '../core/session/doubts.ts';
import { RewsService } from '../core/session/rewsService.ts';
import { SessionCounter } from '../core/session/sessionCounter.ts';
import { ThemeBloc, ThemeChangedState } from '../core/themeBloc.ts';
import { waitAtMost } from '../core/timing.ts';
import { TranslateBloc } from '../core/translateBloc.ts';
import { host } from '../platform/host.ts';
import { type LifecycleState, onLifecycle } from '../platform/lifecycle.ts';
import { lockPortrait, preventFieldZoom } from '../platform/screen.ts';
import { type ThemeRecord, themes } from '../ui/theme/themes.ts';
import { applyTheme } from '../ui/theme/variables.ts';
import { noteCaller, watchPresses } from './handlers/awaitedCalls.ts';
import { installHandlers } from './handlers/install.tsx';
import { registerMainScreens } from './mainScreens.tsx';
import { quickActions } from './quickActions.ts';
import { ScreensPage } from './RootApp.tsx';
import { SplashScreen } from './screens/SplashScreen.tsx';

/** Ties the application's services together and opens the first screen. Runs once, before anything is drawn. */
export async function startRoot(): Promise<void> {
  blocProvider.get(LoggerBloc);
  onLifecycle(handleLifecycle);
  host().on('back', handleBackKey);
  watchPresses();
  RestRequestHooks.installRequestPreparer((request) => {
    noteCaller(request);
    return signRequest(request);
  });
  installHandlers();
  registerMainScreens();
  void blocProvider.get(QuickActionsBloc).setActions(quickActions);
  const isThemed = showTheme();
  void lockPortrait().catch((error) => appLogger().warning('Unable to lock the screen upright.', error));
  void preventFieldZoom().catch((error) => appLogger().warning('Unable to keep fields from zooming.', error));
  await blocProvider.get(TranslateBloc).load(navigator.language);
  await isThemed;
  void outerNavigator.push(createElement(ScreensPage));
  void screenNavigator.push(createElement(SplashScreen));
}

/** Milliseconds for which the first page waits for the customer's colours. */
const themePatience = 300;

async function showTheme(): Promise<void> {
  const bloc = blocProvider.get(ThemeBloc<ThemeRecord>);
  bloc.setItems(themes);
  void bloc.loadTheme();
  await waitAtMost(themePatience, firstValueFrom(bloc.stateStream));
  applyTheme(bloc.current ?? themes[0]!);
  bloc.stateStream.subscribe((state) => {
    if (state instanceof ThemeChangedState && bloc.current) applyTheme(bloc.current);
  });
}

/** A session counts only while the customer sees the application. */
function handleLifecycle(state: LifecycleState): void {
  appLogger().info(`Current application state: ${state}`);
  if (state === 'paused' || state === 'resumed') void setAway(state === 'paused');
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
