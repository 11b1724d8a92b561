import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import { appContext } from '../../core/appContext.ts';
import type { LoadedState } from '../../core/bloc/loadState.ts';
import { NotificationSettings } from '../../models/settings.ts';
import { type QuickPreview, QuickPreviewBloc } from './quickPreviewBloc.ts';

let world: World;

beforeAll(async () => {
  world = await openWorld();
  await world.activate();
  await world.logIn();
  // Before the login only the token of the profile speaks for the customer.
  appContext().authToken = null;
});
afterAll(() => world.close());
beforeEach(() => {
  world.bank.requests.length = 0;
});

const settings = (values: object) =>
  new NotificationSettings({ enabled: true, balancePercentEnabled: true, historyEnabled: true, ...values });
const balances = [
  { balanceType: 1, balance: 1250.5 },
  { balanceType: 2, balance: 38 },
];

async function load(values: object) {
  const bloc = new QuickPreviewBloc();
  await bloc.load(settings(values));
  const { hasFailed, ...preview } = (bloc.currentState as LoadedState<QuickPreview>).value;
  return Object.entries(preview).flatMap(([part, items]) => (items.length > 0 ? [part] : []));
}

it('shows what the customer chose, asked with the token of his profile, and asked anew each time', async () => {
  world.bank.fail({ kind: 'answer', json: { balances }, path: 'notifications/balance', times: 2 });
  world.bank.fail({ kind: 'answer', json: { history: [{ amount: 5 }] }, path: 'notifications/history' });
  expect(await load({})).toEqual(['percentBalances', 'history']);
  expect(await load({ balanceAmountEnabled: true, historyEnabled: false })).toEqual([
    'percentBalances',
    'amountBalances',
  ]);
  expect(world.bank.requests.map(({ path }) => path)).toEqual([
    'notifications/balance',
    'notifications/history',
    'notifications/balance',
  ]);
});

it('keeps what it shows until the bank answers anew; what fails then goes', async () => {
  const answer = (part: string, json: object) =>
    world.bank.fail({ kind: 'answer', json, path: `notifications/${part}` });
  answer('balance', { balances });
  answer('history', { history: [{ amount: 5 }] });
  const bloc = new QuickPreviewBloc();
  await bloc.load(settings({}));
  const sums: unknown[] = [];
  bloc.stateStream.subscribe((state) => {
    const { percentBalances, history } = (state as LoadedState<QuickPreview>).value;
    sums.push([percentBalances[0]?.balance, history[0]?.amount]);
  });
  answer('balance', { balances: [{ balanceType: 2, balance: 12 }] });
  world.bank.fail({ kind: 'error', status: 500, path: 'notifications/history' });
  await bloc.refresh();
  await expect
    .poll(() => sums.slice(0, 3))
    .toEqual([
      [38, 5],
      [12, 5],
      [12, undefined],
    ]);
});

it('leaves out a part that fails', async () => {
  world.bank.fail({ kind: 'error', status: 500, path: 'notifications/balance' });
  world.bank.fail({ kind: 'answer', json: { history: [{ amount: 5 }] }, path: 'notifications/history' });
  expect(await load({})).toEqual(['history']);
});

it('asks for nothing when it is off, or without a token', async () => {
  expect(await load({ enabled: false })).toEqual([]);
  appContext().authTokenStatic = null;
  expect(await load({})).toEqual([]);
  expect(world.bank.requests).toEqual([]);
});
