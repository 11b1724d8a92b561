import { lazy, Suspense, useEffect, useState } from 'react';
import { filter, merge } from 'rxjs';
import { appBloc, ProfileChangedState } from '../core/appBloc.ts';
import { blocProvider } from '../core/bloc/blocProvider.ts';
import { useBlocState } from '../core/bloc/hooks.ts';
import { outerNavigator, screenNavigator } from '../core/navigation/navigation.ts';
import { SessionCounter } from '../core/session/sessionCounter.ts';
import { AppUpdateRequired, AppUpdateService } from '../core/start/appUpdateService.ts';
import { TranslateBloc } from '../core/translateBloc.ts';
import { AppNotificationBanner } from './AppNotificationBanner.tsx';
import { NavigatorView } from './NavigatorView.tsx';
import { AppUpdateScreen } from './screens/AppUpdateScreen.tsx';
import css from './RootApp.module.css';

/** No first screen waits for the dialogs; one that is asked for earlier shows when they are there. */
const OverlayHost = lazy(() => import('./OverlayHost.tsx').then((file) => ({ default: file.OverlayHost })));

/** The application inside its phone-wide column. */
export function RootApp() {
  const generation = useGeneration();
  const isOutdated = useBlocState(blocProvider.get(AppUpdateService), 0) instanceof AppUpdateRequired;
  const registerActivity = () => blocProvider.get(SessionCounter).registerActivity();
  // In place of all pages and dialogs: whatever opens one of them leads nowhere.
  if (isOutdated)
    return (
      <div className={css.message}>
        <AppUpdateScreen />
        <AppNotificationBanner />
      </div>
    );
  return (
    <div className={css.column} onPointerDownCapture={registerActivity} onKeyDownCapture={registerActivity}>
      {generation > 0 && <NavigatorView key={generation} navigator={outerNavigator} />}
      <Suspense>
        <OverlayHost />
      </Suspense>
      <AppNotificationBanner />
    </div>
  );
}

/** The page of the outer navigator that holds all screens. */
export function ScreensPage() {
  return <NavigatorView navigator={screenNavigator} />;
}

/**
 * Counts how often everything has to be mounted anew: when texts were loaded, and after a change of profile,
 * which ended the blocs that the open pages held.
 */
function useGeneration(): number {
  const [generation, setGeneration] = useState(0);
  useEffect(() => {
    const profileChanges = appBloc().stateStream.pipe(
      filter((state) => state instanceof ProfileChangedState),
    );
    const subscription = merge(blocProvider.get(TranslateBloc).stateStream, profileChanges).subscribe(() =>
      setGeneration((count) => count + 1),
    );
    return () => subscription.unsubscribe();
  }, []);
  return generation;
}
