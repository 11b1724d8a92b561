import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { EmptyState, FailedState, LoadedState, LoadingState } from '../../core/bloc/loadState.ts';
import { RestResponseCache } from '../../core/rest/cache.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { delay } from '../../core/timing.ts';
import type { Product } from '../../models/products.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { ProductListBloc } from './productListBloc.ts';

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());
beforeEach(() => {
  RestResponseCache.invalidateResource('resources');
  world.bank.requests.length = 0;
});

const settled = async (bloc: ProductListBloc) => {
  await expect.poll(() => bloc.currentState).not.toBeInstanceOf(LoadingState);
  return bloc.currentState;
};
const namesOf = (state: unknown) =>
  (state as LoadedState<readonly Product[]>).value.map(({ product }) => product.name);

it('shows the others when the bank lists no account, and those that it announces later', async () => {
  world.bank.fail({ kind: 'answer', json: { accounts: [] }, path: 'accounts' });
  const bloc = new ProductListBloc();
  expect(namesOf(await settled(bloc))[0]).toBe('Karta kredytowa');
  const deposits = [{ depositStatusId: 6, depositName: 'Nowa lokata' }];
  world.bank.fail({ kind: 'answer', json: { deposits: { deposits } }, path: 'resources/*' });
  await blocProvider.get(RewsService).updateRews('resources');
  await expect.poll(() => namesOf(bloc.currentState)).toEqual(['Nowa lokata']);
  bloc.dispose();
  await accountBloc().load();
});

it('shows accounts, credit cards, deposits and loans, and new accounts as they come', async () => {
  const bloc = new ProductListBloc();
  expect(namesOf(await settled(bloc))).toEqual([
    'Konto osobiste',
    'Oszczędności',
    'Konto w euro',
    'Karta kredytowa',
    expect.any(String),
    expect.any(String),
    expect.any(String),
  ]);
  world.bankAnswers('accounts', { count: 1, accounts: [{ accountId: 1, friendlyName: 'Nowe' }] });
  await accountBloc().load();
  await expect.poll(() => namesOf(bloc.currentState)[0]).toBe('Nowe');
  expect(world.bank.requests.filter(({ path }) => path.startsWith('resources'))).toHaveLength(1);
  bloc.dispose();
});

it('shows what holds after two changes in a row, though the first answer comes last', async () => {
  const bloc = new ProductListBloc();
  await settled(bloc);
  const answer = (depositName: string) => ({ deposits: { deposits: [{ depositStatusId: 6, depositName }] } });
  const rews = blocProvider.get(RewsService);
  world.bank.fail({ kind: 'late', delay: 300, path: 'resources/*' });
  world.bank.fail({ kind: 'answer', json: answer('Nowsza'), path: 'resources/*' });
  void rews.updateRews('resources');
  await expect.poll(() => world.bank.requests.filter(({ fault }) => fault === 'late')).toHaveLength(1);
  void rews.updateRews('resources');
  await expect.poll(() => namesOf(bloc.currentState).at(-1)).toBe('Nowsza');
  await expect.poll(() => world.bank.requests.find(({ fault }) => fault === 'late')?.ended).toBeTruthy();
  await delay(50);
  expect(namesOf(bloc.currentState).at(-1)).toBe('Nowsza');
  bloc.dispose();
});

it('shows a failure, and the products after a retry', async () => {
  world.bank.fail({ kind: 'error', status: 400, message: 'Zajęte.', path: 'resources/*' });
  const bloc = new ProductListBloc();
  expect(await settled(bloc)).toEqual(new FailedState('Zajęte.'));
  const other = new ProductListBloc();
  const before = await settled(other);
  await accountBloc().load();
  await expect.poll(() => other.currentState).not.toBe(before);
  expect(bloc.currentState, 'the accounts are not all that he has').toBeInstanceOf(FailedState);
  await bloc.load();
  expect(bloc.currentState).toBeInstanceOf(LoadedState);
  for (const list of [bloc, other]) list.dispose();
});

it('leaves out what cannot be read: a product, or the only one of its kind', async () => {
  const deposits = [
    { depositStatusId: 6, depositName: 'Lokata' },
    { depositStatusId: 6, depositName: 7 },
  ];
  const credits = { count: 1, credits: [{ paidRepaymentsCount: true }] };
  world.bank.fail({
    kind: 'answer',
    json: { deposits: { count: 2, deposits }, cards: { count: 0, cards: [] }, credits },
    path: 'resources/*',
  });
  const bloc = new ProductListBloc();
  expect(namesOf(await settled(bloc)).slice(-1)).toEqual(['Lokata']);
  bloc.dispose();
});

it.each([[{ credits: { count: 1, credits: [{ paidRepaymentsCount: true }] } }], [[]]])(
  'fails when nothing can be read: %j',
  async (json) => {
    world.bank.fail({ kind: 'answer', json, path: 'resources/*' });
    const bloc = new ProductListBloc();
    expect(await settled(bloc)).toBeInstanceOf(FailedState);
    bloc.dispose();
  },
);

it('asks only for what the customer may see', async () => {
  const acl = blocProvider.get(AclService);
  world.bankAnswers('acl', { cards: 1, credits: 1 });
  await acl.load();
  const loans = new ProductListBloc();
  expect(namesOf(await settled(loans))).toHaveLength(1);
  world.bankAnswers('acl', {});
  await acl.load();
  const nothing = new ProductListBloc();
  expect(await settled(nothing)).toBeInstanceOf(EmptyState);
  expect(world.bank.requests.map(({ path }) => path)).toEqual(['resources/credits']);
  for (const bloc of [loans, nothing]) bloc.dispose();
});
