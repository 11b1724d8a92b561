import { changePin } from '../../../api/device.ts';
import { fetchLoginChallenge } from '../../../api/login.ts';
import { appContext } from '../../../core/appContext.ts';
import { BlocState, HoldingBloc } from '../../../core/bloc/blocBase.ts';
import { appLogger } from '../../../core/log.ts';
import { AnswerError } from '../../../core/rest/answer.ts';
import { send } from '../../../core/rest/send.ts';
import { CredentialVault } from '../../../core/session/credentialVault.ts';
import { LostAnswerError } from '../../../core/settings/change.ts';
import { notifySuccess } from '../../../ui/notifications/notify.ts';
import { pinDoubt } from '../../login/pinDoubt.ts';
import { confirmWithPin } from './confirmWithPin.ts';

export abstract class PinChangeState extends BlocState {}
export class PinChangeChangingState extends PinChangeState {}
export class PinChangeDoneState extends PinChangeState {}
/** The customer did not confirm the change with his finger or face. */
export class PinChangeCancelledState extends PinChangeState {}

/** The bank may have changed the PIN: its answer got lost. */
export class PinChangeInDoubtState extends PinChangeState {}

export class PinChangeErrorState extends PinChangeState {
  constructor(readonly message: string) {
    super();
  }
}

/** The change of the PIN, for `useIsInDoubt`. */
export const pinChange = 'PIN';

/** For a customer who has typed a current PIN that no longer holds. */
const alreadyChanged =
  'Bank zmienił już Twój kod PIN przy poprzedniej próbie. Podaj ten nowy kod jako obecny.';

/** Changes the PIN with which the customer logs in and signs. */
export class PinChangeBloc extends HoldingBloc<PinChangeState> {
  /** The current PIN proves that it is the customer who wants it. */
  changePin(currentPin: string, newPin: string): Promise<void> {
    return this.once('changePin', async () => {
      this.addState(new PinChangeChangingState());
      const context = appContext();
      let before = context.pinDoubtSince;
      // The system may end the application before the bank answers.
      await context.setPinDoubt(Date.now());
      try {
        const isConfirmed = await confirmWithPin(currentPin)({
          of: pinChange,
          to: newPin,
          request: (held) => {
            if (held !== null) before = null;
            if (held !== null && held !== currentPin) throw new Error(alreadyChanged);
            return changePin(currentPin, newPin);
          },
          holds: () => opensLogin(newPin),
          doubtAfterSession: pinDoubt,
          onCarriedOut: () => this.tellChange(),
        });
        await context.setPinDoubt(isConfirmed ? null : before);
        this.addState(isConfirmed ? new PinChangeDoneState() : new PinChangeCancelledState());
      } catch (error) {
        appLogger().warning('Error while change pin.', error);
        if (error instanceof LostAnswerError) return this.addState(new PinChangeInDoubtState());
        await context.setPinDoubt(before);
        this.addState(new PinChangeErrorState(this.errorMessage(error)));
      }
    });
  }

  /** Tells of the new PIN also where the customer has left the page: he would use the old one. */
  private tellChange(): void {
    void appContext().setPinDoubt(null);
    if (this.isClosed) notifySuccess('Zmiana kodu PIN', 'Bank zmienił Twój kod PIN. Obowiązuje nowy.');
    else this.addState(new PinChangeDoneState());
  }
}

/** The bank locks what it asks at a login with the PIN that holds. It counts no try. */
async function opensLogin(pin: string): Promise<boolean> {
  const login = appContext().login!;
  const { data } = await send(fetchLoginChallenge(login).setQuiet());
  if (!data?.challenge) throw new AnswerError('The answer holds no challenge.');
  return CredentialVault.isSecretOf(login, pin, data.challenge);
}
