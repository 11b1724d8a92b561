import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type ApplicationSettings, type Bank, startBank } from '../bank/index.ts';
import { openPhone, type Phone, type PhoneOptions } from '../host/phone.ts';
import { fetchLoginChallenge, loginWithPin } from '../src/api/login.ts';
import { appBloc } from '../src/core/appBloc.ts';
import { AppContext, appContext } from '../src/core/appContext.ts';
import { blocProvider } from '../src/core/bloc/blocProvider.ts';
import { logRecords } from '../src/core/log.ts';
import { signRequest } from '../src/core/rest/preparer.ts';
import { RestRequestHooks } from '../src/core/rest/requestHooks.ts';
import { RestResponse } from '../src/core/rest/restResponse.ts';
import { send } from '../src/core/rest/send.ts';
import { AclService } from '../src/core/rights/aclService.ts';
import { CredentialVault } from '../src/core/session/credentialVault.ts';
import { RewsService } from '../src/core/session/rewsService.ts';
import { SettingsService } from '../src/core/session/settingsService.ts';
import { TranslateBloc } from '../src/core/translateBloc.ts';
import { accountBloc } from '../src/features/accounts/accountBloc.ts';
import { ActivationBloc, ActivationDoneState } from '../src/features/activation/activationBloc.ts';
import { ProfileSettingsModel } from '../src/models/user.ts';
import { type CallOptions, type HostValues, host, installHost } from '../src/platform/host.ts';

/** Shows where a test fails: mostly it tells why. */
logRecords.subscribe(({ level, message, error }) => {
  if (level !== 'INFO') console.warn(message, error instanceof RestResponse ? error.message : (error ?? ''));
});

export interface BankList {
  rows: readonly unknown[];
  /** How many the bank says that there are; `null`: it does not say. */
  count?: number | null;
  summary?: unknown[];
  /** Which page of which size it sends in place of the one that is asked for; `null` when it refuses. */
  sends?: (page: number, size: number) => readonly [page: number, size: number] | null;
}

export interface World {
  bank: Bank;
  phone: Phone;
  /** The settings that the phone tells the application; changes count from its next start on. */
  settings: Partial<ApplicationSettings>;
  /** From now on `answer` answers in place of one of the phone's methods, unless it gives `undefined`. */
  phoneAnswers(method: string, answer: (args: HostValues, options?: CallOptions) => unknown): void;
  /** From now on the bank answers so at this path, such as "system/mobile". */
  bankAnswers(path: string, body: unknown): void;
  /** Like `bankAnswers`, for a list whose rows may change meanwhile: the answer holds the page that is asked for. */
  bankLists(path: string, items: string, list: () => BankList): void;
  /** Binds the phone to the bank, as the customer does it once. Start the application first. */
  activate(): Promise<void>;
  /** Logs in on an activated phone. */
  logIn(): Promise<void>;
  /** Leads the logged-in customer to this profile of his, unless he is there already. */
  openProfile(profile: 'personal' | 'company'): Promise<void>;
  close(): Promise<void>;
}

/** A phone, a bank and the application between them, all in this process. */
export async function openWorld(options: Pick<PhoneOptions, 'device'> = {}): Promise<World> {
  const bank = await startBank();
  const folder = await mkdtemp(join(tmpdir(), 'phone-'));
  const settings = { ...bank.settings };
  const phone = openPhone({ folder, settings, ...options });
  installHost(phone.host());
  RestRequestHooks.installRequestPreparer(signRequest);
  Object.assign(appContext(), new AppContext());
  return {
    bank,
    phone,
    settings,
    phoneAnswers,
    bankAnswers,
    bankLists,
    activate: () => activate(bank),
    logIn: () => logIn(bank),
    openProfile,
    async close() {
      blocProvider.get(RewsService).stop();
      await phone.close();
      await bank.close();
      await rm(folder, { recursive: true });
    },
  };
}

/** Like `openWorld`, with the customer logged in and his rights known, as every screen after the login finds it. */
export async function openCustomersWorld(): Promise<World> {
  const world = await openWorld();
  await world.activate();
  await world.logIn();
  await blocProvider.get(AclService).load();
  return world;
}

/**
 * Like `openCustomersWorld`, with all that a payment's form stands on: the texts, the bank's settings and the
 * customer's accounts.
 */
export async function openPayersWorld(): Promise<World> {
  const world = await openCustomersWorld();
  await blocProvider.get(TranslateBloc).load('pl');
  void blocProvider.get(SettingsService).load();
  await accountBloc().load();
  return world;
}

function phoneAnswers(method: string, answer: (args: HostValues, options?: CallOptions) => unknown): void {
  const original = host();
  installHost({
    on: original.on.bind(original),
    call: async (channel, name, args = {}, options) => {
      const given = name === method ? answer(args, options) : undefined;
      return given === undefined ? original.call(channel, name, args, options) : given;
    },
  });
}

const bankAnswers = (path: string, body: unknown): void => answerAt(path, () => body);

/** Answers the body that `bodyFor` makes for a query; `null` is a refusal. */
function answerAt(path: string, bodyFor: (query: string) => unknown): void {
  phoneAnswers('send', (args, options) => {
    const { pathname, search } = new URL(String(args.url));
    if (!pathname.endsWith(`/${path}`)) return undefined;
    const body = bodyFor(search);
    const status = body === null ? 400 : 200;
    options?.onPart?.({ status, reason: '', headers: [['Content-Type', 'application/json']] });
    const refusal = { errors: [{ message: 'Zajęte.', code: 1 }] };
    options?.onPart?.(new TextEncoder().encode(JSON.stringify(body ?? refusal)));
    return null;
  });
}

/** No bank has larger pages. */
const onlyTens = (page: number, size: number) => (size > 10 ? null : ([page, size] as const));

function bankLists(path: string, items: string, list: () => BankList): void {
  answerAt(path, (query) => {
    const { rows, count = rows.length, summary = [], sends = onlyTens } = list();
    const [, asked = 1, wanted = 10] = query.match(/page=(\d+),(\d+)/)?.map(Number) ?? [];
    const sent = sends(asked, wanted);
    if (!sent) return null;
    const [page, size] = sent;
    return { count, summary, [items]: rows.slice((page - 1) * size, page * size) };
  });
}

async function activate({ customer }: Bank): Promise<void> {
  if (!appContext().started) await appBloc().start({ retries: 0 });
  const activation = new ActivationBloc();
  activation.setCode(customer.activationCode);
  await activation.activate(customer.pin);
  if (!(activation.currentState instanceof ActivationDoneState)) throw new Error('The phone is not active.');
  activation.dispose();
}

async function logIn({ customer }: Bank): Promise<void> {
  const context = appContext();
  const login = context.login!;
  const { data: asked } = await send(fetchLoginChallenge(login));
  const response = await CredentialVault.decryptWithCredentialHash(login, customer.pin, asked!.challenge!);
  const { data: answer } = await send(loginWithPin(login, response));
  await context.setUser(ProfileSettingsModel.fromLogin(answer!, answer!.defaultModulo, context.user));
  context.authToken = answer!.authToken;
  context.loggedIn = true;
}

async function openProfile(profile: 'personal' | 'company'): Promise<void> {
  const { modulo, currentModulo } = appContext().user!;
  const [personal, company] = modulo!.keys();
  const wanted = profile === 'company' ? company! : personal!;
  if (wanted !== currentModulo) await appBloc().changeProfile(wanted);
}
