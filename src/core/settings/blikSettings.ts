import {
  finishBlikActivation,
  prepareBlikAccountDeletion,
  registerBlikAccount,
  setQuickPayment,
} from '../../api/blik.ts';
import type { RestRequest } from '../../api/restRequest.ts';
import { finishAuthorization, isRefused, type OperationAuthorization } from '../../api/signing.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { BlikSettings } from '../../models/settings.ts';
import { appContext } from '../appContext.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { appLogger } from '../log.ts';
import { PushBloc } from '../phone/pushBloc.ts';
import { AnswerError } from '../rest/answer.ts';
import { send } from '../rest/send.ts';
import { type Confirm, LostAnswerError } from './biometricSettings.ts';
import {
  SettingsLoadedState,
  SettingsSaveFailedState,
  SettingsSavingState,
  SettingsSectionBloc,
} from './settingsSection.ts';

/** Whether BLIK is switched on, and what fetches its codes: that is kept encrypted. */
export class BlikSettingsBloc extends SettingsSectionBloc<BlikSettings> {
  static readonly registeredName = 'blocs_settings.SettingsBlikBloc';

  constructor() {
    super('BLIK', new BlikSettings({ enabled: false, enabledQuickPayment: false }), true);
  }

  /** Each of the customer's profiles has a BLIK of its own. */
  valueOfProfile(profile: string): Promise<BlikSettings> {
    return profile === appContext().user?.currentModulo ? this.value : this.read(this.keyFor(profile));
  }

  /** From now on BLIK pays from this account; without one it is switched off. */
  switchService(account: AccountModel | null, confirm: Confirm): Promise<void> {
    return account ? this.switchOn(account, confirm) : this.switchOff(confirm);
  }

  /** Small payments then need no PIN, and codes no login. */
  switchQuickPayment(active: boolean, confirm: Confirm): Promise<void> {
    const failure = 'Nie udało się zmienić ustawnienia szybkiej płatności dla usługi BLIK.';
    return this.change(setQuickPayment(active), failure, confirm, async (authorization, response) => {
      const { data } = await send(finishAuthorization(authorization, response));
      if (isRefused(data)) throw new Error(failure);
      return new BlikSettings({ ...(await this.value), enabledQuickPayment: active });
    });
  }

  private async switchOn({ accountId, nrb }: AccountModel, confirm: Confirm): Promise<void> {
    const failure = 'Nie udało się włączyć usługi BLIK.';
    const token = await blocProvider.get(PushBloc).findToken();
    const request = registerBlikAccount(appContext().deviceInfo!, nrb, token);
    return this.change(request, failure, confirm, async (authorization, response) => {
      const { data } = await send(finishBlikActivation(authorization, response));
      if (!data?.tokenJwt || isRefused(data)) throw new Error(failure);
      const { publicAccountId, tokenJwt, quickPayments: enabledQuickPayment } = data;
      return new BlikSettings({ enabled: true, enabledQuickPayment, publicAccountId, tokenJwt, accountId });
    });
  }

  private switchOff(confirm: Confirm): Promise<void> {
    const failure = 'Nie udało się wyłączyć usługi BLIK.';
    return this.change(prepareBlikAccountDeletion(), failure, confirm, async (authorization, response) => {
      await send(finishAuthorization(authorization, response));
      return new BlikSettings({ enabled: false });
    });
  }

  /** What the bank has finished is kept at once: nobody can ask for its token again. */
  private change(
    request: RestRequest<{ authorization: OperationAuthorization | null }>,
    failure: string,
    confirm: Confirm,
    finish: (authorization: OperationAuthorization, response: string | null) => Promise<BlikSettings>,
  ): Promise<void> {
    return this.once('change', async () => {
      const before = await this.value;
      this.addState(new SettingsSavingState());
      try {
        const authorization = (await send(request)).data?.authorization;
        if (!authorization) throw new AnswerError('The answer holds no authorization.');
        const isConfirmed = await confirm(authorization, async (response) => {
          if (!(await this.store(await finish(authorization, response)))) throw new Error(failure);
        });
        if (!isConfirmed) this.addState(new SettingsLoadedState(before));
      } catch (error) {
        appLogger().warning('Unable to switch blik.', error);
        const message = error instanceof LostAnswerError ? lostAnswer : this.errorMessage(error, failure);
        this.addState(new SettingsSaveFailedState(before, message));
      }
    });
  }
}

/** To switch twice does no harm, and the bank does not tell what holds. */
const lostAnswer = 'Nie wiemy, czy bank zapisał zmianę. Spróbuj ponownie.';
