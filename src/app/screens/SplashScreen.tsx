import { useEffect } from 'react';
import { appBloc } from '../../core/accessors';
import { AppStartedState, AppStartFailedState, SplashLoadingState } from '../../core/appBloc';
import { ConfigNotSetError } from '../../core/appErrors';
import { useBlocState, useOnState } from '../../core/bloc/hooks';
import { replaceScreen } from '../../core/navigation/navigation';
import { usePage } from '../../core/navigation/page';
import { translate } from '../../core/translate';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton';
import { ThemeLogoView } from '../../ui/marks/ThemeLogoView';
import { AppProgressIndicator } from '../../ui/states/AppProgressIndicator';
import { AppTextLabel } from '../../ui/text/AppTextLabel';
import { openFirstScreen } from '../firstScreen';
import { NoInternetScreen } from './NoInternetScreen';
import css from './SplashScreen.module.css';

/** The first screen: starts the application and tells how far it is. */
export function SplashScreen() {
  const app = appBloc();
  const page = usePage();
  const state = useBlocState(app, 0);
  useEffect(() => void app.start(), [app]);
  useOnState(app, (next) => {
    // Maintenance may have taken its place.
    if (!page?.isOnTop()) return;
    if (next instanceof AppStartedState) openFirstScreen();
    if (next instanceof AppStartFailedState && next.isNoConnection) {
      void replaceScreen(
        <NoInternetScreen body={[translate('no_internet_body'), codeText(next)].join('\n')} />,
      );
    }
  });
  return (
    <main className={css.screen}>
      <div className={css.logo}>
        <ThemeLogoView size={96} />
      </div>
      <div className={css.progress} aria-live="polite">
        {state instanceof SplashLoadingState && (
          <>
            <AppProgressIndicator label={state.text} />
            <AppTextLabel as="p" text={state.text} weight={400} colour="text-2" align="center" />
          </>
        )}
        {state instanceof AppStartFailedState && !state.isNoConnection && <StartFailure failure={state} />}
      </div>
    </main>
  );
}

function StartFailure({ failure }: { failure: AppStartFailedState }) {
  return (
    <>
      <AppTextLabel as="p" text={translate('view_splash_textError')} size={15} align="center" />
      {failure.code !== null && (
        <AppTextLabel as="p" text={codeText(failure)} weight={400} colour="text-2" align="center" />
      )}
      {failure.code === ConfigNotSetError.code && (
        <AppTextLabel as="p" text={failure.text} weight={400} colour="text-2" align="center" />
      )}
      <AppFilledButton
        label={translate('view_splash_buttonTryAgain')}
        onPress={() => void appBloc().start({ reset: failure.reset })}
      />
    </>
  );
}

const codeText = ({ code }: AppStartFailedState) => `${translate('view_splash_textErrorCode')} ${code}`;
