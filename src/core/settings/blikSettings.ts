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
import { PushBloc } from '../phone/pushBloc.ts';
import { send } from '../rest/send.ts';
import type { Change, Confirm } from './change.ts';
import { ConfirmedSettingsBloc } from './confirmedSettings.ts';

/** Whether BLIK is switched on, and what fetches its codes: that is kept encrypted. */
export class BlikSettingsBloc extends ConfirmedSettingsBloc<BlikSettings> {
  static readonly registeredName = 'blocs_settings.SettingsBlikBloc';

  constructor() {
    super('BLIK', new BlikSettings({ enabled: false, enabledQuickPayment: false }), true);
  }

  /** Each of the customer's profiles has a BLIK of its own. */
  valueOfProfile(profile: string): Promise<BlikSettings> {
    return profile === appContext().user?.currentModulo ? this.known() : this.read(this.keyFor(profile));
  }

  /** From now on BLIK pays from this account; without one it is switched off. */
  switchService(account: AccountModel | null, confirm: Confirm): Promise<void> {
    return account ? this.switchOn(account, confirm) : this.switchOff(confirm);
  }

  /** Small payments then need no PIN, and codes no login. */
  switchQuickPayment(active: boolean, confirm: Confirm): Promise<void> {
    const failure = 'Nie udało się zmienić ustawnienia szybkiej płatności dla usługi BLIK.';
    return this.changeBlik(confirm, {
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
    return this.changeBlik(confirm, {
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
    return this.changeBlik(confirm, {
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
  private changeBlik(confirm: Confirm, { to, request, finish, failure, doubt }: BlikChange): Promise<void> {
    const store = async (value: BlikSettings) => {
      if (!(await this.store(value))) throw new Error(failure);
    };
    return this.change({
      run: () =>
        confirm({
          of: this.storageKey,
          to,
          request,
          finish: async (authorization, response) => store(await finish(authorization, response)),
        }),
      doubtOf: (before) => new BlikSettings({ ...before, ...doubt }),
      failure,
      task: 'switch blik',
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
