/*
 * Greets the customer with a picture, a title and a single button that opens the activation
 * tutorial at step 0, the title being put together at each render from a fixed greeting, a line
 * break and the app's name in the context.
 */
import { appContext } from '../../core/accessors';
import { pushScreen } from '../../core/navigation/navigation';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton';
import { ActivationTutorialView } from './ActivationTutorialView';
import { IllustratedPage } from './IllustratedPage';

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
        onPress={() => void pushScreen(<ActivationTutorialView step={0} />)}
      />
    </IllustratedPage>
  );
}
