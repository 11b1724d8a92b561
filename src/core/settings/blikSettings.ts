import {
  finishBlikActivation,
  prepareBlikAccountDeletion,
  registerBlikAccount,
  setQuickPayment,
} from '../../api/blik.ts';
import { type AuthorizationKey, finishAuthorization, isRefused } from '../../api/signing.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { BlikSettings } from '../../models/settings.ts';
import { appContext } from '../appContext.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { appLogger } from '../log.ts';
import { PushBloc } from '../phone/pushBloc.ts';
import { send } from '../rest/send.ts';
import { type Change, type Confirm, LostAnswerError } from './change.ts';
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
    return this.change(confirm, {
      to: `quick payments ${active}`,
      request: () => setQuickPayment(active),
      finish: async (authorization, response) => {
        const { data } = await send(finishAuthorization(authorization, response));
        if (isRefused(data)) throw new Error(failure);
        return new BlikSettings({ ...withoutDoubt(await this.value), enabledQuickPayment: active });
      },
      failure,
      doubt: { quickPaymentInDoubt: true },
    });
  }

  private switchOn({ accountId, nrb }: AccountModel, confirm: Confirm): Promise<void> {
    const failure = 'Nie udało się włączyć usługi BLIK.';
    return this.change(confirm, {
      to: `account ${accountId}`,
      request: async () =>
        registerBlikAccount(appContext().deviceInfo!, nrb, await blocProvider.get(PushBloc).findToken()),
      finish: async (authorization, response) => {
        const { data } = await send(finishBlikActivation(authorization, response));
        if (!data?.tokenJwt || isRefused(data)) throw new Error(failure);
        const { publicAccountId, tokenJwt, quickPayments: enabledQuickPayment } = data;
        return new BlikSettings({ enabled: true, enabledQuickPayment, publicAccountId, tokenJwt, accountId });
      },
      failure,
      doubt: { inDoubt: true },
    });
  }

  private switchOff(confirm: Confirm): Promise<void> {
    return this.change(confirm, {
      to: 'off',
      request: prepareBlikAccountDeletion,
      finish: async (authorization, response) => {
        await send(finishAuthorization(authorization, response));
        return new BlikSettings({ enabled: false });
      },
      failure: 'Nie udało się wyłączyć usługi BLIK.',
      doubt: { inDoubt: true },
    });
  }

  /** What the bank has finished is kept at once: nobody can ask for its token again. */
  private change(confirm: Confirm, { to, request, finish, failure, doubt }: BlikChange): Promise<void> {
    return this.once('change', async () => {
      const key = this.storageKey;
      const before = await this.value;
      this.addState(new SettingsSavingState());
      try {
        const isConfirmed = await confirm({
          of: key,
          to,
          request,
          finish: async (authorization, response) => {
            if (!(await this.store(await finish(authorization, response)))) throw new Error(failure);
          },
        });
        if (!isConfirmed) this.addState(new SettingsLoadedState(before));
      } catch (error) {
        appLogger().warning('Unable to switch blik.', error);
        if (error instanceof LostAnswerError)
          await this.storeDoubt(key, new BlikSettings({ ...before, ...doubt }));
        else this.addState(new SettingsSaveFailedState(before, this.errorMessage(error, failure)));
      }
    });
  }
}

interface BlikChange extends Pick<Change, 'to' | 'request'> {
  finish: (authorization: AuthorizationKey, response: string | null) => Promise<BlikSettings>;
  failure: string;
  /** What is kept when the answer gets lost: the bank does not tell what holds. */
  doubt: Partial<BlikSettings>;
}

const withoutDoubt = (value: BlikSettings): BlikSettings =>
  new BlikSettings({ ...value, inDoubt: null, quickPaymentInDoubt: null });
