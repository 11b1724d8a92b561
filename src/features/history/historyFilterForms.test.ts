import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { PageStateContent } from '../../core/lists/pageState.ts';
import { RestResponseCache } from '../../core/rest/cache.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { HistoryAdvancedFilterForm, HistoryBasicFilterForm } from './historyFilterForms.ts';
import { HistoryListBloc } from './historyListBloc.ts';

const [home, savings] = [20114701, 20114702];
let world: World;
let history: HistoryListBloc;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());
beforeEach(() => {
  RestResponseCache.invalidateResource('history');
  history = new HistoryListBloc();
  world.bank.requests.length = 0;
});
afterEach(() => history.dispose());

const pages = () => world.bank.requests.filter(({ query }) => query.endsWith('page=1,10')).length;
const shown = async () => {
  await expect.poll(() => history.currentState).toBeInstanceOf(PageStateContent);
  return history.currentState!.list.items;
};

it('asks once for the history of the account that it opens with, and once for each change', async () => {
  const form = new HistoryBasicFilterForm(history, savings);
  expect((await shown()).every(({ accountId }) => accountId === savings)).toBe(true);
  expect(pages()).toBe(1);
  form.controls.discretion.setValue('t');
  await expect.poll(pages).toBe(2);
  expect((await shown()).every(({ discretion }) => discretion)).toBe(true);

  const { current } = accountBloc();
  await accountBloc().load();
  expect(accountBloc().current).not.toBe(current);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect([form.controls.accountId.value, pages()]).toEqual([savings, 2]);
  form.dispose();
});

it('goes on with the first account when the bank no longer shows the chosen one', async () => {
  const form = new HistoryBasicFilterForm(history, savings);
  await shown();
  const allowed = accountBloc().current.filter(({ accountId }) => accountId !== savings);
  world.bankAnswers('accounts', {
    count: allowed.length,
    accounts: allowed.map(({ accountId, friendlyName }) => ({ accountId, friendlyName, rights: 32 })),
  });
  await accountBloc().load();
  await expect.poll(() => form.controls.accountId.value).toBe(home);
  await expect.poll(() => history.filterGroup('basic')?.value).toMatchObject({ accountId: home });
  form.dispose();
});

it('offers the kinds of operations that the customer can order', async () => {
  const form = new HistoryAdvancedFilterForm(history);
  expect(await form.isReady()).toBe(true);
  const kinds = form.controls.transferType.model.options.map(({ value }) => value);
  expect(kinds).toEqual(['', 'E', 'S', 'X', 'D']);
  form.dispose();
});
