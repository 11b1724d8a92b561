import { useState } from 'react';
import { useOnState, useOwnBloc } from '../../core/bloc/hooks.ts';
import { pushClearingAll, pushScreen, replaceScreen } from '../../core/navigation/navigation.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { PinCodeView } from '../../ui/pin/PinCodeView.tsx';
import { ActivationCompletedScreen } from './ActivationCompletedScreen.tsx';
import { ActivationFailedScreen, ActivationUnsupportedCodeScreen } from './ActivationFailedScreen.tsx';
import { ActivationPinScreen } from './ActivationPinScreen.tsx';
import css from './ActivationStep.module.css';
import { ActivationStep } from './ActivationStep.tsx';
import {
  ActivationBloc,
  ActivationCodeSetState,
  ActivationDoneState,
  ActivationUnavailableState,
  ActivationUnsupportedCodeState,
  isActivationCode,
} from './activationBloc.ts';

/** The first step: the code from the web banking. Stays below the second one and leads on from it. */
export function ActivationCodeScreen() {
  const activation = useOwnBloc(() => new ActivationBloc());
  const [code, setCode] = useState('');
  useOnState(activation, (state) => {
    if (state instanceof ActivationCodeSetState)
      void pushScreen(<ActivationPinScreen activation={activation} />);
    // In the place of the PIN: the way back leads to the code, which is what has to be changed.
    if (state instanceof ActivationUnsupportedCodeState)
      void replaceScreen(<ActivationUnsupportedCodeScreen />);
    if (state instanceof ActivationUnavailableState) void pushScreen(<ActivationFailedScreen />);
    if (state instanceof ActivationDoneState) void pushClearingAll(<ActivationCompletedScreen />);
  });
  return (
    <ActivationStep step={1} title="Podaj kod autoryzacyjny">
      <PinCodeView codeLength={10} groups={[4, 3, 3]} masked={false} onChange={setCode} />
      <div className={css.next}>
        <AppFilledButton
          label="DALEJ"
          onPress={isActivationCode(code) ? () => activation.setCode(code) : null}
        />
      </div>
    </ActivationStep>
  );
}
