import { useBlocState } from '../../core/bloc/hooks.ts';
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

/** The ways on that the bank offers, or why there is none; also what is in doubt after a lost answer. */
export function SigningActions({ view, action, signing, onPress }: SigningActionsProps) {
  useBlocState(signing, 0);
  const warning = signing.doubt ?? (signing.buttons.length === 0 ? signing.refusalOf(action) : null);
  return (
    <>
      {warning && (
        <div role="alert">
          <AppTextLabel as="p" className={css.warning} text={warning} colour="text-error" align="center" />
        </div>
      )}
      <FinalActionsBar
        actions={signing.buttons.map((button) => ({
          label: buttonText(view, button, action),
          onPress: () => onPress(button),
        }))}
      />
    </>
  );
}
