import { appContext } from '../../core/appContext.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { AppTopBar } from '../../ui/bars/AppTopBar.tsx';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { ActivationCodeScreen } from './ActivationCodeScreen.tsx';
import { IllustratedPage } from './IllustratedPage.tsx';

/** Leads the customer through his web banking to the code that activates the phone. */
export function ActivationTutorialView({ step }: { step: 0 | 1 | 2 }) {
  const { title, text } = steps[step];
  return (
    <>
      <AppTopBar title="Aktywacja aplikacji" />
      <IllustratedPage
        picture={`resources/images/tutorial/tutorial_${step + 1}.svg`}
        title={title}
        text={text()}
      >
        {step === 2 ? (
          <>
            <AppTextLabel as="p" text="Masz już kod autoryzacyjny?" align="center" />
            <AppFilledButton
              label="ROZPOCZNIJ AKTYWACJĘ"
              onPress={() => void pushScreen(<ActivationCodeScreen />)}
            />
          </>
        ) : (
          <AppFilledButton
            label="DALEJ"
            onPress={() => void pushScreen(<ActivationTutorialView step={step === 0 ? 1 : 2} />)}
          />
        )}
      </IllustratedPage>
    </>
  );
}

const steps = [
  {
    title: 'Zaloguj się do bankowości internetowej Tallo Web',
    text: () =>
      'Aby aktywować aplikację mobilną, najpierw zaloguj się do naszej bankowości internetowej Tallo Web.',
  },
  {
    title: 'Wybierz opcję Ustawienia, a następnie Dostęp mobilny',
    text: () => 'Opcję Dostęp mobilny znajdziesz w kategorii Środki dostępu.',
  },
  {
    title: 'Dodaj urządzenie mobilne',
    text: () =>
      'Użyj przycisku "Dodaj urządzenie", aby rozpocząć proces dodawania nowego urządzenia. ' +
      `Postępuj zgodnie ze wskazówkami systemu, aż do momentu wygenerowania kodu autoryzacyjnego ${appContext().appName}.`,
  },
] as const;
