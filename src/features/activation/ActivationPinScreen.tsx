import { useState } from 'react';
import { useBlocState, useOnState } from '../../core/bloc/hooks.ts';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';
import { PinCodeView } from '../../ui/pin/PinCodeView.tsx';
import { PinKeyboardController } from '../../ui/pin/pinKeyboardController.ts';
import { ActivationStep } from './ActivationStep.tsx';
import {
  type ActivationBloc,
  ActivationErrorState,
  ActivationLoadingState,
  ActivationUnavailableState,
} from './activationBloc.ts';

/** The second step: the PIN that the customer chose in the web banking. */
export function ActivationPinScreen({ activation }: { activation: ActivationBloc }) {
  const [keyboard] = useState(() => new PinKeyboardController());
  const isBusy = useBlocState(activation, 0) instanceof ActivationLoadingState;
  useBackKey(() => true, isBusy);
  useOnState(activation, (state) => {
    if (state instanceof ActivationLoadingState) dismissNotification();
    if (state instanceof ActivationErrorState) notifyError('Aktywacja aplikacji', state.message);
    if (state instanceof ActivationErrorState || state instanceof ActivationUnavailableState)
      keyboard.clearCode();
  });
  return (
    <ActivationStep
      step={2}
      title="Podaj kod PIN"
      hint="Podaj sześciocyfrowy kod PIN, który podałeś w bankowości internetowej. Tego kodu będziesz używał do logowania się w aplikacji."
      isBusy={isBusy}
    >
      <PinCodeView controller={keyboard} onCode={(pin) => void activation.activate(pin)} />
    </ActivationStep>
  );
}
