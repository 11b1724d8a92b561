import { type TranslateKeys, translate } from '../../core/translate.ts';
import { toSeparatedLowerCase } from '../../ui/format/texts.ts';
import type { SigningButton } from '../signing/signingBloc.ts';

/** What the customer does: he orders something new, or decides on what is on file. */
export type PaymentAction =
  'create' | 'copy' | 'sign' | 'signAndRealization' | 'realization' | 'revertSign' | 'delete' | 'unpack';

/** The texts of one kind of payment are found by its view, such as "view_own". */
export const paymentText = (view: string, suffix: string): string =>
  translate(`${view}_${suffix}` as TranslateKeys);

/** "confirm" is the button of whatever the customer does; the others say themselves what they do. */
const stepOf = (button: SigningButton | null, action: PaymentAction) =>
  toSeparatedLowerCase(button === null || button === 'confirm' ? action : button);

export const buttonText = (view: string, button: SigningButton, action: PaymentAction): string =>
  paymentText(
    view,
    `button_${button === 'signAndConfirm' ? toSeparatedLowerCase(action) : stepOf(button, action)}`,
  );

/** Stands under the PIN: what it starts. */
export const noteText = (view: string, button: SigningButton): string =>
  paymentText(view, `action_${toSeparatedLowerCase(button)}`);

/** What has been done. */
export const resultText = (view: string, button: SigningButton | null, action: PaymentAction): string =>
  paymentText(view, `confirm_${stepOf(button, action)}`);
