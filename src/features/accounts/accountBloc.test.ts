import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { FailedState, LoadedState, LoadingState } from '../../core/bloc/loadState.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';
import { send } from '../../core/rest/send.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { AccountModel, AccountsListResponse } from '../../models/accounts.ts';
import { RewsVersions } from '../../models/rews.ts';
import { HttpReply } from '../../platform/http.ts';
import { AccountBloc } from './accountBloc.ts';

vi.mock('../../core/rest/send.ts', () => ({ send: vi.fn() }));

let bloc: AccountBloc;
beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(send).mockReset();
  appContext().loggedIn = true;
  bloc = new AccountBloc();
});
afterEach(() => {
  bloc.dispose();
  vi.useRealTimers();
});

const answer = (...names: string[]) => {
  const accounts = names.map((friendlyName, i) => new AccountModel({ accountId: i + 1, friendlyName }));
  return new RestResponse({ data: new AccountsListResponse({ count: accounts.length, accounts }) });
};
const noContent = () => new RestResponse({ reply: new HttpReply(204, '', []) });
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);
const names = async () => (await bloc.latest()).map(({ friendlyName }) => friendlyName);

it('gives all who wait the accounts of the newest fetch', async () => {
  let answerFirst = (_: RestResponse) => {};
  vi.mocked(send).mockImplementationOnce(() => new Promise((resolve) => (answerFirst = resolve)));
  vi.mocked(send).mockResolvedValueOnce(answer('Nowe'));
  const waiting = names();
  const second = bloc.load();
  answerFirst(answer('Stare'));
  await Promise.all([second, seconds(1)]);
  expect(await waiting).toEqual(['Nowe']);
  expect(bloc.accountName({ accountId: 1 })).toBe('Nowe');
});

it('asks for nothing again because an older fetch fails late', async () => {
  let failFirst = (_: RestResponse) => {};
  vi.mocked(send).mockImplementationOnce(() => new Promise((_, reject) => (failFirst = reject)));
  vi.mocked(send).mockResolvedValueOnce(answer('Nowe'));
  void bloc.load();
  await bloc.load();
  failFirst(new RestResponse({ message: 'Zajęte.' }));
  await seconds(5);
  const known = names();
  await seconds(0);
  expect(send).toHaveBeenCalledTimes(2);
  expect(await known).toEqual(['Nowe']);
});

it('tries three times for the session, and once whenever it is asked later', async () => {
  vi.mocked(send).mockResolvedValueOnce(answer('Konto'));
  await bloc.load();
  vi.mocked(send).mockRejectedValue(new RestResponse({ message: 'Zajęte.' }));
  const failing = bloc.load();
  await seconds(11);
  expect(bloc.currentState).toBeInstanceOf(LoadingState);
  const areQuiet = vi.mocked(send).mock.calls.map(([request]) => request.quiet);
  expect(areQuiet, 'nobody waits for a new try').toEqual([false, false, true]);
  await seconds(2);
  await failing;
  expect(bloc.currentState).toEqual(new FailedState('Zajęte.'));
  expect(await names()).toEqual(['Konto']);

  expect(send, 'who opens something does not wait for some seconds').toHaveBeenCalledTimes(5);
  await bloc.load();
  expect(bloc.currentState).toBeInstanceOf(FailedState);
  expect(send).toHaveBeenCalledTimes(6);
  for (const nothing of [noContent(), answer()]) {
    vi.mocked(send).mockResolvedValue(nothing);
    await bloc.load();
    expect(bloc.currentState).toBeInstanceOf(LoadedState);
    expect(await names()).toEqual([]);
  }
});

it('asks for balances that have changed until it gets them', async () => {
  const rews = blocProvider.get(RewsService);
  appContext().loggedIn = true;
  vi.mocked(send).mockResolvedValueOnce(answer('Przed przelewem'));
  await bloc.load();
  vi.mocked(send).mockRejectedValue(new RestResponse({ message: 'Zajęte.' }));
  void rews.updateRews('accounts');
  await seconds(60);
  expect(bloc.currentState).toBeInstanceOf(FailedState);
  const versions = new RestResponse({ data: new RewsVersions({ rews: new Map() }) });
  vi.mocked(send).mockImplementation(async ({ path }) =>
    path === 'accounts' ? answer('Po przelewie') : versions,
  );
  await rews.checkRews();
  await seconds(1);
  expect(await names()).toEqual(['Po przelewie']);
});

it.each([
  ['has none, where he may see none', '{"cards":1}', true],
  ['may have some, where he may see them', '{"accounts":1}', false],
])('a customer whom the bank refuses his accounts %s', async (_, rights, isTold) => {
  const refusal = new RestResponse({ reply: new HttpReply(403, '', []), message: 'Brak dostępu.' });
  vi.mocked(send).mockImplementation(({ path }) =>
    path === 'acl' ? Promise.resolve(new RestResponse({ data: rights })) : Promise.reject(refusal),
  );
  blocProvider.disposeNonRoot();
  void bloc.ask();
  await seconds(12);
  expect(bloc.isTold).toBe(isTold);
});
