import { FinalActionsBar } from '../../ui/bars/FinalActionsBar.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import type { SigningBloc, SigningButton } from '../signing/signingBloc.ts';
import { buttonText, type PaymentAction } from './paymentTexts.ts';
import css from './SigningActions.module.css';

interface SigningActionsProps {
  /** Finds the texts, see `paymentText`. */
  view: string;
  action: PaymentAction;
  signing: SigningBloc;
  onPress: (button: SigningButton) => void;
}

/** The ways on that the bank offers, or why there is none. */
export function SigningActions({ view, action, signing, onPress }: SigningActionsProps) {
  if (signing.buttons.length === 0)
    return (
      <AppTextLabel
        as="p"
        className={css.refusal}
        text={signing.refusalOf(action)}
        colour="text-error"
        align="center"
      />
    );
  return (
    <FinalActionsBar
      actions={signing.buttons.map((button) => ({
        label: buttonText(view, button, action),
        onPress: () => onPress(button),
      }))}
    />
  );
}
