import type { SigningButton } from '../signing/signingBloc.ts';
import type { ItemStatus } from './itemStatus.ts';
import type { PackageAction, PaymentAction } from './paymentTexts.ts';

/** What the customer does with an order, a package or a top-up. */
export interface ItemDecision {
  readonly action: PaymentAction | PackageAction;
  /** The button with which he confirms the action. */
  readonly button: SigningButton | null;
  /** The item's status before he decides; missing for a new item, which nobody else sees. */
  readonly before?: ItemStatus;
}

/** The buttons that name an action themselves. */
export type ButtonAction = Exclude<SigningButton, 'confirm' | 'signAndConfirm'>;

/** The action that the bank carries out: the chosen one after "confirm" and "signAndConfirm", else the button's. */
export const effectOf = <A extends string>({
  action,
  button,
}: Pick<ItemDecision, 'button'> & { readonly action: A }): A | ButtonAction =>
  button === null || button === 'confirm' || button === 'signAndConfirm' ? action : button;

/** Whether the customer wants that no money leaves. */
export const isTakenBack = (action: ItemDecision['action']): action is 'revertSign' | 'delete' | 'unpack' =>
  action === 'revertSign' || action === 'delete' || action === 'unpack';
