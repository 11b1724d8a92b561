import { appContext } from '../../core/appContext.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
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
      <AppFilledButton label="AKTYWUJ APLIKACJĘ" onPress={() => void openTutorial()} />
      <AppTextButton label="INFORMACJE O APLIKACJI" size={10} onPress={() => void openAbout()} />
    </IllustratedPage>
  );
}

async function openTutorial(): Promise<void> {
  const { ActivationTutorialView } = await import('./ActivationTutorialView.tsx');
  void pushScreen(<ActivationTutorialView step={0} />);
}

async function openAbout(): Promise<void> {
  const { AboutAppScreen } = await import('../settings/about/AboutAppScreen.tsx');
  void pushScreen(<AboutAppScreen />);
}
