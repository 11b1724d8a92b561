import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { filterBy } from '../../core/lists/listFilters.ts';
import { PageStateContent } from '../../core/lists/pageState.ts';
import { RestResponseCache } from '../../core/rest/cache.ts';
import { HistoryListBloc } from './historyListBloc.ts';

const account = 20114701;
let world: World;
let history: HistoryListBloc;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());
beforeEach(() => {
  RestResponseCache.invalidateResource('history');
  world.bank.requests.length = 0;
  history = new HistoryListBloc();
});
afterEach(() => history.dispose());

const choose = (...more: ReturnType<typeof filterBy>[]) =>
  history.setFilterGroup('basic', {
    value: {},
    filters: [filterBy('accountId', '=', account), ...more],
    sorters: [],
  });
const loaded = () => expect.poll(() => history.currentState).toBeInstanceOf(PageStateContent);
const requestsFor = (what: string) => world.bank.requests.filter(({ query }) => query.includes(what)).length;

it('sums each day as a whole, with at most one more request for a page', async () => {
  await history.loadNextPageIfAllowed();
  expect(history.canRequestNextPage).toBe(false);
  expect(world.bank.requests).toHaveLength(0);

  choose();
  await loaded();
  while (history.currentState!.list.items.length < 60) await history.loadNextPageIfAllowed();
  const { items } = history.currentState!.list;
  const whole = new Map<string, number>();
  for (const { documentDate, amount } of items)
    whole.set(documentDate!, (whole.get(documentDate!) ?? 0) + amount!);
  whole.delete(items.at(-1)!.documentDate!);
  expect(whole.size).toBeGreaterThan(10);
  for (const [day, sum] of whole) expect(history.daySum(day), day).toBeCloseTo(sum, 6);
  expect(history.daySum(items.at(-1)!.documentDate)).not.toBeNull();
  expect(requestsFor(',0') * 2).toBeLessThanOrEqual(requestsFor('page='));
});

it('leaves out a sum that the bank did not give, until the whole day is there', async () => {
  world.bank.fail({ kind: 'late', path: 'history' });
  world.bank.fail({ kind: 'error', status: 500, path: 'history' });
  choose();
  await loaded();
  const { items } = history.currentState!.list;
  const oldest = items.at(-1)!.documentDate;
  expect(history.daySum(oldest)).toBeNull();
  expect(history.daySum(items[0]!.documentDate)).not.toBeNull();
  await history.loadNextPageIfAllowed();
  expect(history.daySum(oldest)).not.toBeNull();
});

it('does not sum up operations without a date as one day', async () => {
  const operations = { count: 2, history: [{ amount: -30 }, { amount: 1500 }] };
  world.bank.fail({ kind: 'answer', json: operations, path: 'history' });
  choose();
  await loaded();
  expect(history.daySum(null)).toBeNull();
});

it('sums nothing when filters hide a part of the day', async () => {
  choose(filterBy('discretion', 'null_or_=', 't'));
  await loaded();
  expect(history.daySum(history.currentState!.list.items[0]!.documentDate)).toBeNull();
  expect(requestsFor('page=')).toBe(1);
});
