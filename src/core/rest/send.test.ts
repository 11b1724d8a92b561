import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from 'vitest';
import type { Fault } from '../../../bank/index.ts';
import { startBank } from '../../../bank/index.ts';
import { openWorld, type World } from '../../../test/world.ts';
import { fetchAccounts } from '../../api/accounts.ts';
import { fetchBlikCode, fetchBlikTransaction } from '../../api/blik.ts';
import { RestFilter, RestListQuery, RestPager, RestSort } from '../../api/listQuery.ts';
import type { RestErrorBody } from '../../api/restError.ts';
import { RestHeaderNames, RestRequest } from '../../api/restRequest.ts';
import { prepareOrderAction, preparePackageAction, startAuthorization } from '../../api/signing.ts';
import { HistoryListResponse } from '../../models/history.ts';
import { LoginStatusResponse } from '../../models/user.ts';
import { type CallOptions, HostError, host, installHost } from '../../platform/host.ts';
import { appContext } from '../appContext.ts';
import { type LogRecord, logRecords } from '../log.ts';
import { setTranslations, TranslationMap } from '../translate.ts';
import { RestResponseCache } from './cache.ts';
import { download } from './download.ts';
import { RestRequestHooks } from './requestHooks.ts';
import { RestResponse } from './restResponse.ts';
import { send } from './send.ts';

let world: World;
const hook = vi.fn(async () => {});

beforeAll(async () => {
  // The name of a phone goes into a header, whatever its letters.
  world = await openWorld({ device: { model: 'Żółw 5' } });
  await world.activate();
  await world.logIn();
  RestRequestHooks.installErrorHook(hook);
  setTranslations(new TranslationMap('pl', { '1203': 'Karta jest zablokowana.' }));
});
afterAll(() => world.close());
afterEach(() => {
  RestResponseCache.clear();
  world.bank.faults.length = 0;
  hook.mockReset();
  vi.useRealTimers();
  vi.unstubAllEnvs();
  installHost(world.phone.host());
});

const features = () => RestRequest.create('system', 'text').setPathSuffix('features');
const failureOf = async (request: RestRequest): Promise<RestResponse<RestErrorBody>> => {
  const failure = await send(request).then(
    () => null,
    (error) => error,
  );
  expect(failure).toBeInstanceOf(RestResponse);
  return failure;
};
/** How many requests reached the bank while `run` was at work. */
const sentDuring = async (run: () => Promise<unknown>): Promise<number> => {
  const before = world.bank.requests.length;
  await run();
  return world.bank.requests.length - before;
};

/** Waits until the bank has received one more. */
const nextRequest = () => {
  const next = world.bank.requests.length + 1;
  return expect.poll(() => world.bank.requests).toHaveLength(next);
};

describe('signature', () => {
  const history = new RestListQuery({
    filters: [new RestFilter({ field: 'title', header: '', matchMode: 'ilike', value: 'ł' })],
    sorter: [new RestSort({ field: 'documentDate', direction: '-' })],
    pager: new RestPager({ page: 1, size: 10 }),
  });
  const staticToken = () => String([...appContext().authTokenStatic!.values()][1]);

  it.each<[string, () => RestRequest]>([
    ['a list query', () => RestRequest.create('history', HistoryListResponse).setListQuery(history)],
    [
      'an address with letters that none may hold',
      () => features().setQueryParameters({ 'Łódź a': '%41#"ó"' }),
    ],
    [
      'a body with Polish letters',
      () =>
        RestRequest.create('blik/account/prepare', 'text').setMethod('post').setBody({ action: 'Żółć Ń' }),
    ],
    [
      "a caller's own headers",
      () =>
        RestRequest.create('user', LoginStatusResponse)
          .setPathSuffix('status')
          .putHeaderIfAbsent(RestHeaderNames.authToken, staticToken())
          .putHeaderIfAbsent(RestHeaderNames.accept, 'application/json, */*'),
    ],
  ])('covers %s', async (_, request) => {
    const response = await send(request());
    expect(response.data).not.toBeNull();
  });

  // At every hour it is another day in one of them than in Poland.
  it.each(['Pacific/Kiritimati', 'Pacific/Niue'])('finds the bank open on a phone in %s', async (zone) => {
    vi.stubEnv('TZ', zone);
    expect((await send(features())).data).toBeTruthy();
  });
});

describe('failures', () => {
  const help = '\nJeśli problem będzie się powtarzał, skontaktuj się z obsługą klienta Banku.';
  const noConnection = `Problem z połączeniem. Sprawdź swoje połączenie internetowe i spróbuj jeszcze raz.${help}`;
  const noService = `Nie udało się połączyć z usługą. Spróbuj za jakiś czas.${help}`;
  const unreadable = 'Wystąpił błąd. Spróbuj jeszcze raz.';
  const untranslated = 'Coś poszło nie tak. Spróbuj ponownie.';

  it.each<[Fault, string, number | null | undefined, boolean]>([
    [{ kind: 'refuse' }, noConnection, undefined, false],
    [{ kind: 'cut-before' }, noConnection, undefined, true],
    [{ kind: 'cut-after' }, noConnection, undefined, true],
    [{ kind: 'half' }, noConnection, undefined, true],
    [{ kind: 'error', status: 500, message: 'NullPointerException' }, noService, undefined, true],
    [{ kind: 'error', status: 503 }, noService, undefined, true],
    [{ kind: 'error', status: 401, message: 'Sesja wygasła.', code: 7 }, 'Sesja wygasła.', 7, false],
    [{ kind: 'error', status: 422, errorCode: ' E42 , more' }, untranslated, null, false],
    [{ kind: 'error', status: 422, errorCode: '1203' }, 'Karta jest zablokowana.', 1203, false],
    [{ kind: 'html' }, unreadable, null, true],
    [{ kind: 'html', status: 404 }, unreadable, null, false],
  ])('%o: the customer reads why, and nothing is sent twice', async (fault, message, code, isAnswerLost) => {
    world.bank.fail({ ...fault });
    const request = RestRequest.create('blik/account/prepare', 'text')
      .setMethod('post')
      .setBody({ action: '' });
    let failure = new RestResponse<RestErrorBody>();
    const sent = await sentDuring(async () => {
      failure = await failureOf(request);
    });
    expect(failure.message).toBe(message);
    expect(failure.data?.code).toBe(code);
    expect(failure.isAnswerLost).toBe(isAnswerLost);
    expect(sent).toBe(fault.kind === 'refuse' ? 0 : 1);
    expect(hook).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ path: request.path }), failure);
  });

  it('hands the session to the bank only, and asks nobody without knowing his certificate', async () => {
    const { bank, authToken } = appContext();
    const tokens: unknown[] = [];
    world.phoneAnswers('send', ({ headers }) => {
      const sent = new Map(headers as [string, string][]);
      tokens.push([sent.get('X-Auth-Token'), sent.get('Authorization')]);
      throw new HostError('connection', '');
    });
    await failureOf(features());
    await failureOf(fetchBlikTransaction(bank!.baseAddress, 'BLIK key', '7'));
    const elsewhere = () => features().setBaseUrlIfAbsent('https://elsewhere.example/');
    await failureOf(elsewhere().setConnectionSettingsIfAbsent({ certificate: 'its own' }));
    await failureOf(elsewhere());
    const { cert } = bank!.api!;
    Object.assign(bank!.api!, { cert: null });
    await failureOf(features());
    Object.assign(bank!.api!, { cert });
    expect(tokens).toEqual([
      [authToken, bank!.authorization],
      [authToken, 'BLIK key'],
      [undefined, undefined],
    ]);
  });

  it('sends nothing to a server with another certificate', async () => {
    const { certificate } = appContext().connectionSettings!;
    const other = await startBank({ folder: `${world.phone.folder}/other-bank` });
    const request = features()
      .setBaseUrlIfAbsent(`https://localhost:${other.settings.configurationPort}/restapi/`)
      .setConnectionSettingsIfAbsent({ certificate });
    const failure = await failureOf(request);
    expect(failure.message).toBe(`Wystąpił nieoczekiwany problem. Spróbuj ponownie.${help}`);
    expect(other.requests).toEqual([]);
    await other.close();
  });

  it('counts an unreadable answer as a failure, unless its caller makes the best of it', async () => {
    const request = RestRequest.create('system', HistoryListResponse).setPathSuffix('mobile');
    changeAnswers('{"count":"x"}');
    const failure = await failureOf(request);
    expect(failure.message).toContain('Wystąpił nieoczekiwany problem.');
    expect(failure.isAnswerLost).toBe(true);
    expect(await send(request.copy().setLenient())).toMatchObject({ data: null, rawText: '{"count":"x"}' });
  });

  it.each<[string, () => RestRequest]>([
    ['prepare', () => prepareOrderAction('orders', 7, 'sign')],
    ['prepare', () => preparePackageAction(7, 'sign')],
    ['start', () => startAuthorization({ type: 1, id: 7 }, 'sign')],
    ['bliks', () => fetchBlikCode(appContext().bank!.baseAddress, 'token', null)],
  ])('an unreadable answer to "%s" does not count as one', async (path, request) => {
    world.bankAnswers(path, 'neither record nor refusal');
    expect((await failureOf(request())).isAnswerLost).toBe(true);
  });

  it.each<[string, () => Promise<unknown>]>([
    ['an answer', () => send(features())],
    ['a document', () => download('https://elsewhere.example/regulamin.pdf')],
  ])('gives up on %s without end', async (_, ask) => {
    let megabytes = 0;
    world.phoneAnswers('send', async (_args, options) => {
      options!.onPart!({ status: 200, reason: 'OK', headers: [] });
      for (; megabytes < 1000; megabytes++) options!.onPart!(new Uint8Array(2 ** 20));
    });
    await expect(ask()).rejects.toBeDefined();
    expect(megabytes).toBeLessThan(50);
  });

  it('gives up after a minute, and after two when paying', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    installHost({
      on: () => () => {},
      call: (_channel, _method, _args, { signal }: CallOptions = {}) =>
        new Promise((_, reject) => signal?.addEventListener('abort', () => reject(new Error('cancelled')))),
    });
    const ends: string[] = [];
    const waiting = [
      failureOf(features()).then(() => ends.push('read')),
      failureOf(features().setWrites()).then(({ isAnswerLost }) => ends.push(`paid? ${isAnswerLost}`)),
    ];
    await expect.poll(() => vi.getTimerCount()).toBe(2);
    await vi.advanceTimersByTimeAsync(55_000);
    expect(ends).toEqual([]);
    await vi.advanceTimersByTimeAsync(10_000);
    await waiting[0];
    await vi.advanceTimersByTimeAsync(50_000);
    expect(ends).toEqual(['read']);
    await vi.advanceTimersByTimeAsync(10_000);
    await Promise.all(waiting);
    expect(ends.at(-1)).toBe('paid? true');
  });
});

/** From now on every answer of the bank holds this text. */
function changeAnswers(text: string): void {
  const original = host();
  installHost({
    on: original.on.bind(original),
    call: (channel, method, args, options) =>
      original.call(channel, method, args, {
        ...options,
        onPart: (part) =>
          options?.onPart?.(part instanceof Uint8Array ? new TextEncoder().encode(text) : part),
      }),
  });
}

describe('cache', () => {
  it('answers a second GET until its resource changes, and never a POST', async () => {
    const first = await send(features());
    expect(await sentDuring(async () => expect(await send(features())).toBe(first))).toBe(0);
    expect(await sentDuring(() => send(features().setCacheEnabled(false)))).toBe(1);
    RestResponseCache.invalidateResource('accounts');
    expect(await sentDuring(() => send(features()))).toBe(0);
    RestResponseCache.invalidateResource('system');
    expect(await sentDuring(() => send(features()))).toBe(1);
  });

  it.each(['', '{}', '{"accounts":null}', '{"accounts":[]}', '{"status":"error"}', '[]', 'null'])(
    'does not keep the answer %j, which tells nothing',
    async (json) => {
      const accounts = () => send(fetchAccounts().setLenient());
      world.bank.fail({ kind: 'answer', json });
      expect((await accounts()).data?.accounts ?? []).toEqual([]);
      expect((await accounts()).data?.accounts?.length).toBeGreaterThan(0);
    },
  );

  it('does not keep an answer that was on its way when its resource changed', async () => {
    world.bank.fail({ kind: 'late', delay: 100 });
    const late = send(features());
    await nextRequest();
    RestResponseCache.invalidateResource('system');
    await late;
    expect(await sentDuring(() => send(features()))).toBe(1);
  });

  it.each<[string, Fault]>([
    ['an answer', { kind: 'late', delay: 100 }],
    ['a 401', { kind: 'error', status: 401, delay: 100 }],
  ])('drops %s that comes after the logout', async (_, fault) => {
    world.bank.fail(fault);
    const late = failureOf(features());
    await nextRequest();
    RestResponseCache.clear();
    expect(await late).toMatchObject({ isCancelled: true, message: null, data: null });
    expect(hook).not.toHaveBeenCalled();
    expect(await sentDuring(() => send(features()))).toBe(1);
  });
});

it('hands an answer that belongs to no session over after the logout', async () => {
  world.bank.fail({ kind: 'late', delay: 100 });
  const late = send(features().setLasting(appContext().authToken));
  await nextRequest();
  RestResponseCache.clear();
  expect((await late).data).toBeTruthy();
});

it('sends nothing more for a session that ends while the request is made ready', async () => {
  const sent = await sentDuring(async () => {
    const overtaken = failureOf(features().setWrites());
    RestResponseCache.clear();
    expect(await overtaken).toMatchObject({ isCancelled: true, isAnswerLost: false });
  });
  expect(sent).toBe(0);
  expect(hook).not.toHaveBeenCalled();
});

it('logs neither tokens nor what the customer typed', async () => {
  const records: LogRecord[] = [];
  const subscription = logRecords.subscribe((record) => records.push(record));
  const request = RestRequest.create('system', 'text')
    .setPathSuffix('features')
    .setQueryParameters({ title: 'Kowalska' });
  await send(request);
  await failureOf(
    RestRequest.create('blik', 'text').setMethod('post').setBody({ publicTransactionId: 'Nowak' }),
  );
  subscription.unsubscribe();
  const log = records.map(({ message, error }) => `${message} ${error ?? ''}`).join('\n');
  expect(log).toContain('/restapi/system/features?title');
  expect(log, 'which call has failed').toMatch(/^post .*\/restapi\/blik RestResponse/m);
  const { authToken, deviceInfo, bank } = appContext();
  for (const secret of [
    authToken!,
    deviceInfo!.id,
    bank!.authorization,
    'Kowalska',
    'Nowak',
    'mobileSignatureLogin',
  ])
    expect(log).not.toContain(secret);
});
