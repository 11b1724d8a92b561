import { useBlocState } from '../../core/bloc/hooks.ts';
import { FinalActionsBar } from '../../ui/bars/FinalActionsBar.tsx';
import { SigningWarning } from '../signing/SigningWarning.tsx';
import type { SigningBloc, SigningButton } from '../signing/signingBloc.ts';
import { buttonText, type PaymentAction } from './paymentTexts.ts';

interface SigningActionsProps {
  /** Finds the texts, see `paymentText`. */
  view: string;
  action: PaymentAction;
  signing: SigningBloc;
  onPress: (button: SigningButton) => void;
}

/** The ways on that the bank offers, or why there is none; also what is in doubt after a lost answer. */
export function SigningActions({ view, action, signing, onPress }: SigningActionsProps) {
  useBlocState(signing, 0);
  const refusal = signing.buttons.length === 0 ? signing.refusalOf(action) : null;
  return (
    <>
      <SigningWarning signing={signing} otherwise={refusal} />
      <FinalActionsBar
        actions={signing.buttons.map((button) => ({
          label: buttonText(view, button, action),
          onPress: () => onPress(button),
        }))}
      />
    </>
  );
}
