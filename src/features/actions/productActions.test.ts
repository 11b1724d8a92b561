import { basename } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { offered } from '../../../test/offered.ts';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { appBloc } from '../../core/appBloc.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { AccountModel } from '../../models/accounts.ts';
import { accountStatementActions } from '../accounts/accountActions.tsx';
import { historyActions } from '../history/historyActions.tsx';
import { type ActionItem, ActionList, type ProductAction } from './actionList.ts';
import { ProductActionsBloc, ProductActionsLoaded } from './productActionsBloc.ts';

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());

const account = new AccountModel({ accountId: 1, mobileActions: 'create,history,statement' });
const action = (key: string, more: Partial<ProductAction<AccountModel>>): ProductAction<AccountModel> => {
  return { key, group: '', title: '', icon: 'history', run: () => {}, ...more };
};
const actions = new ActionList(
  'ACCOUNT',
  [
    action('transfer', { right: 'ordersNormal', creates: true, allowedBy: 'create' }),
    action('history', { right: 'accountsHistory', allowedBy: 'history' }),
    action('impossible', { isAvailable: () => false }),
    action('unanswered', { isAvailable: () => Promise.reject(new Error('no answer')) }),
    action('statements', { right: 'accountStatements', allowedBy: 'statement' }),
  ],
  () => ['transfer', 'history', 'unheard-of'],
);

const keysOf = (bloc: ProductActionsBloc<AccountModel>) => {
  const { chosen, rest } = bloc.currentState as ProductActionsLoaded;
  return [chosen, rest].map((offered) => offered.map(({ key }) => key));
};
async function open(item = account) {
  const bloc = new ProductActionsBloc(actions);
  await bloc.load(item);
  return bloc;
}

it('opens the documents that the bank writes about a statement and an operation', async () => {
  async function openFirst<T extends ActionItem>(actions: ActionList<T>, list: PagedListBloc<T>) {
    await list.loadNextPageIfAllowed();
    const item = list.currentState!.list.items[0]!;
    const [first] = offered(await actions.offersFor(item));
    await first!.run(item);
    list.dispose();
  }
  await openFirst(accountStatementActions, new PagedListBloc(lists.accountStatements(20114701)));
  await openFirst(historyActions, new PagedListBloc(lists.latestHistory(20114701)));
  expect(world.phone.outside.opened.map((file) => basename(file))).toEqual([
    'potwierdzenie.pdf',
    'potwierdzenie.pdf',
  ]);
  expect(world.bank.requests.map(({ method }) => method)).toContain('POST');
});

it('offers what the rights grant and the item allows', async () => {
  expect(keysOf(await open())).toEqual([['transfer', 'history'], ['statements']]);
  const closed = new AccountModel({ mobileActions: 'history,unheard-of' });
  expect(keysOf(await open(closed))).toEqual([['history'], []]);

  const acl = blocProvider.get(AclService);
  world.bankAnswers('acl', { accountsHistory: 1, ordersNormal: 1 });
  await acl.load();
  expect(keysOf(await open())).toEqual([['history'], []]);
});

it('what is known of an item stays in sight while a slow bank is asked again', async () => {
  let answer = Promise.resolve(true);
  const slow = new ActionList('ACCOUNT', [action('slow', { isAvailable: () => answer })]);
  await new ProductActionsBloc(slow).load(account);
  answer = setTimeout(500, true);
  const next = new ProductActionsBloc(slow);
  const known: boolean[] = [];
  next.stateStream.subscribe((state) => known.push((state as ProductActionsLoaded).unknown.length === 0));
  await next.load(account);
  expect(known).not.toContain(false);
});

it('keeps the shortcuts in the order of the customer, for all accounts of the profile', async () => {
  const acl = blocProvider.get(AclService);
  world.bankAnswers('acl', { accountsHistory: 1, ordersNormal: 5, accountStatements: 1 });
  await acl.load();
  const [one, other] = [await open(), await open()];
  const { chosen, rest } = one.currentState as ProductActionsLoaded;
  await one.setShortcuts([...rest, chosen[1]!]);
  const expected = [['statements', 'history'], ['transfer']];
  await expect.poll(() => keysOf(one)).toEqual(expected);
  await expect.poll(() => keysOf(other)).toEqual(expected);
  expect(keysOf(await open())).toEqual(expected);

  const lesser = await open(new AccountModel({ mobileActions: 'create,history' }));
  expect(keysOf(lesser)).toEqual([['history'], ['transfer']]);
  const offered = lesser.currentState as ProductActionsLoaded;
  await lesser.setShortcuts([...offered.rest, ...offered.chosen]);
  expect(keysOf(await open())).toEqual([['statements', 'transfer', 'history'], []]);
  const next = new ProductActionsBloc(actions);
  void next.load(account);
  // At once: the next view of the item begins with what is known of it.
  expect(keysOf(next)).toEqual([['statements', 'transfer', 'history'], []]);

  const { context } = appBloc();
  const isKnown = () => {
    void next.load(account);
    return next.currentState instanceof ProductActionsLoaded;
  };
  context.loggedIn = false;
  expect(isKnown(), 'without a login he can do less').toBe(false);
  context.loggedIn = true;
  expect(isKnown()).toBe(true);
  const { modulo, currentModulo } = context.user!;
  await appBloc().changeProfileSimple([...modulo!.keys()].find((key) => key !== currentModulo)!);
  expect(isKnown(), 'another profile has other shortcuts').toBe(false);
  await blocProvider.get(AclService).load();
  expect(keysOf(await open())[0]).toEqual(['transfer', 'history']);
});
