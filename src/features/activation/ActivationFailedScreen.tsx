import { usePage } from '../../core/navigation/page.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { IllustratedPage } from './IllustratedPage.tsx';

/** The bank does not offer this application for now. */
export function ActivationFailedScreen() {
  return (
    <IllustratedPage
      picture="resources/images/error.svg"
      title="Coś poszło nie tak..."
      text="Wygląda na to, że aktualnie nie można aktywować aplikacji. Spróbuj jeszcze raz, a jeśli problem będzie się powtarzał, skontaktuj się z obsługą klienta Twojego banku."
    >
      <TryAgainButton />
    </IllustratedPage>
  );
}

/** The code is of a bank that has an application of its own. */
export function ActivationUnsupportedCodeScreen() {
  return (
    <IllustratedPage
      picture="resources/images/no_fit.svg"
      title="Nieobsługiwany kod autoryzacyjny"
      text="Wygląda na to, że podany kod autoryzacyjny nie pasuje do tej aplikacji. Upewnij się, że masz zainstalowaną właściwą aplikację dla Twojego banku."
    >
      <TryAgainButton />
    </IllustratedPage>
  );
}

function TryAgainButton() {
  const page = usePage();
  return <AppFilledButton label="SPRÓBUJ JESZCZE RAZ" decides onPress={() => page?.close()} />;
}
