import { changePin } from '../../../api/device.ts';
import { fetchLoginChallenge } from '../../../api/login.ts';
import { appContext } from '../../../core/appContext.ts';
import { BlocState, HoldingBloc } from '../../../core/bloc/blocBase.ts';
import { appLogger } from '../../../core/log.ts';
import { AnswerError } from '../../../core/rest/answer.ts';
import { send } from '../../../core/rest/send.ts';
import { CredentialVault } from '../../../core/session/credentialVault.ts';
import { LostAnswerError } from '../../../core/settings/biometricSettings.ts';
import { confirmWithPin } from './confirmWithPin.ts';

export abstract class PinChangeState extends BlocState {}
export class PinChangeChangingState extends PinChangeState {}
export class PinChangeDoneState extends PinChangeState {}
/** The customer did not confirm it with his finger or face. */
export class PinChangeCancelledState extends PinChangeState {}

export class PinChangeErrorState extends PinChangeState {
  constructor(readonly message: string) {
    super();
  }
}

/** Changes the PIN with which the customer logs in and signs. */
export class PinChangeBloc extends HoldingBloc<PinChangeState> {
  /** The current PIN proves that it is the customer who wants it. */
  changePin(currentPin: string, newPin: string): Promise<void> {
    return this.once('changePin', async () => {
      this.addState(new PinChangeChangingState());
      try {
        const { data } = await send(changePin(currentPin, newPin));
        if (!data?.authorization) throw new AnswerError('The answer holds no authorization.');
        const isConfirmed = await confirmWithPin(currentPin)(data.authorization).catch(async (error) => {
          if (!(error instanceof LostAnswerError)) throw error;
          return assertHolds(newPin, currentPin);
        });
        this.addState(isConfirmed ? new PinChangeDoneState() : new PinChangeCancelledState());
      } catch (error) {
        appLogger().warning('Error while change pin.', error);
        this.addState(new PinChangeErrorState(this.errorMessage(error)));
      }
    });
  }
}

const unknownPin =
  'Nie wiemy, czy bank zmienił Twój kod PIN. Przy następnym logowaniu użyj nowego kodu, a jeśli nie zadziała – dotychczasowego.';

/** The bank locks what it asks at a login with the PIN that holds: whichever opens it is the right one. */
async function assertHolds(newPin: string, currentPin: string): Promise<true> {
  const login = appContext().login!;
  const challenge = await fetchChallenge(login);
  if (!challenge) throw new Error(unknownPin);
  if (await CredentialVault.isSecretOf(login, newPin, challenge)) return true;
  const isOld = await CredentialVault.isSecretOf(login, currentPin, challenge);
  throw new Error(isOld ? 'Bank nie zmienił kodu PIN. Nadal obowiązuje dotychczasowy.' : unknownPin);
}

async function fetchChallenge(login: string): Promise<string | null> {
  try {
    return (await send(fetchLoginChallenge(login))).data?.challenge ?? null;
  } catch (error) {
    appLogger().warning('Unable to find out which PIN holds.', error);
    return null;
  }
}
