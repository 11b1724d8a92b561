import { appContext } from '../../core/appContext.ts';
import { openScreen } from '../../core/navigation/openScreen.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { IllustratedPage } from './IllustratedPage.tsx';

/** The first screen of a phone that no customer has activated. */
export function ActivationWelcomeScreen() {
  return (
    <IllustratedPage
      picture="resources/images/activation.svg"
      title={`Witaj w bankowości\n${appContext().appName}!`}
      text="Jeszcze tylko chwila i aplikacja mobilna będzie gotowa. Kliknij przycisk poniżej, aby rozpocząć."
    >
      <AppFilledButton
        label="AKTYWUJ APLIKACJĘ"
        onPress={() =>
          void openScreen(import('./ActivationTutorialView.tsx'), 'ActivationTutorialView', { step: 0 })
        }
      />
      <AppTextButton
        label="INFORMACJE O APLIKACJI"
        size={10}
        onPress={() => void openScreen(import('../settings/about/AboutAppScreen.tsx'), 'AboutAppScreen')}
      />
    </IllustratedPage>
  );
}
