import { useBlocState } from '../../core/bloc/hooks.ts';
import { FinalActionsBar } from '../../ui/bars/FinalActionsBar.tsx';
import { SigningWarning } from '../signing/SigningWarning.tsx';
import type { SigningBloc } from '../signing/signingBloc.ts';
import { buttonText, type SigningTexts } from './paymentTexts.ts';

interface SigningButtonsProps<A extends string> {
  texts: SigningTexts<A>;
  action: A;
  signing: SigningBloc;
}

/** The ways on that the bank offers, or why there is none; also what is in doubt after a lost answer. */
export function SigningButtons<A extends string>({ texts, action, signing }: SigningButtonsProps<A>) {
  useBlocState(signing);
  const refusal = signing.buttons.length === 0 ? signing.refusalOf(action) : null;
  return (
    <>
      <SigningWarning signing={signing} otherwise={refusal} />
      <FinalActionsBar
        actions={signing.buttons.map((button) => ({
          label: buttonText(texts, button, action),
          decides: true,
          onPress: () => void signing.press(button),
        }))}
      />
    </>
  );
}
