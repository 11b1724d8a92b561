import { useState } from 'react';
import { useOnState, useOwnBloc } from '../../core/bloc/hooks.ts';
import { pushClearingAll, pushScreen, replaceScreen } from '../../core/navigation/navigation.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';
import { PinCodeView } from '../../ui/pin/PinCodeView.tsx';
import { PinKeyboardController } from '../../ui/pin/pinKeyboardController.ts';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { ActivationCompletedScreen } from './ActivationCompletedScreen.tsx';
import { ActivationFailedScreen, ActivationUnsupportedCodeScreen } from './ActivationFailedScreen.tsx';
import { ActivationPinScreen } from './ActivationPinScreen.tsx';
import { ActivationStep } from './ActivationStep.tsx';
import {
  ActivationBloc,
  ActivationCodeErrorState,
  ActivationCodeLoadingState,
  ActivationCodeSetState,
  ActivationDoneState,
  ActivationUnavailableState,
  ActivationUnsupportedCodeState,
  isActivationCode,
} from './activationBloc.ts';
import css from './ActivationCodeScreen.module.css';

/** The first step: the code from the web banking. Stays below the second one and leads on from it. */
export function ActivationCodeScreen() {
  const activation = useOwnBloc(() => new ActivationBloc());
  const [keyboard] = useState(() => new PinKeyboardController());
  const [code, setCode] = useState('');
  useOnState(activation, (state) => {
    if (state instanceof ActivationCodeLoadingState) dismissNotification();
    if (state instanceof ActivationCodeErrorState) notifyError('Aktywacja aplikacji', state.message);
    if (state instanceof ActivationCodeErrorState || state instanceof ActivationUnsupportedCodeState)
      keyboard.clearCode();
    if (state instanceof ActivationCodeSetState)
      void pushScreen(<ActivationPinScreen activation={activation} />);
    // In the place of the PIN: the way back leads to the code, which is what has to be changed.
    if (state instanceof ActivationUnsupportedCodeState)
      void replaceScreen(<ActivationUnsupportedCodeScreen />);
    if (state instanceof ActivationUnavailableState) void pushScreen(<ActivationFailedScreen />);
    if (state instanceof ActivationDoneState) void pushClearingAll(<ActivationCompletedScreen />);
  });

  async function scan(): Promise<void> {
    const { QrPairingScanScreen } = await import('../qr/QrPairingScanScreen.tsx');
    const scanned = await pushScreen<string>(<QrPairingScanScreen />);
    if (scanned) keyboard.setCode(scanned);
  }

  return (
    <ActivationStep
      step={1}
      title="Podaj kod autoryzacyjny"
      hint="Podaj dziesięć cyfr kodu, który zobaczysz w bankowości internetowej po dodaniu urządzenia mobilnego."
      action={
        <div className={css.actions}>
          <div className={css.otherWay}>
            <AppTextView text="lub" colour="text-2" />
            <AppTextButton label="ZESKANUJ KOD QR" onPress={() => void scan()} />
          </div>
          <AppFilledButton
            label="DALEJ"
            onPress={isActivationCode(code) ? () => activation.setCode(code) : null}
          />
        </div>
      }
    >
      <PinCodeView
        controller={keyboard}
        codeLength={10}
        groups={[4, 3, 3]}
        masked={false}
        onChange={setCode}
      />
    </ActivationStep>
  );
}
