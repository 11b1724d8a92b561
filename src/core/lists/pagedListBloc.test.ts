import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { appBloc } from '../appBloc.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { RestResponseCache } from '../rest/cache.ts';
import { AclService } from '../rights/aclService.ts';
import { RewsService } from '../session/rewsService.ts';
import type { ListDefinition } from './listDefinition.ts';
import { sortBy } from './listFilters.ts';
import { lists } from './lists.ts';
import { PagedListBloc } from './pagedListBloc.ts';
import { PageStateContent, PageStateError, PageStateLoading, PageStateNoContent } from './pageState.ts';

const account = 20114701;
let world: World;
let opened: { dispose(): void }[] = [];

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());

beforeEach(() => {
  RestResponseCache.invalidateResource('statements');
  world.bank.requests.length = 0;
});
afterEach(() => {
  for (const list of opened) list.dispose();
  opened = [];
});

function open<T extends object>(definition: ListDefinition<T>): PagedListBloc<T> {
  const list = new PagedListBloc(definition);
  opened.push(list);
  return list;
}

const asked = () =>
  world.bank.requests.map(({ path, query }) => `${path} ${query.match(/page=[\d,]+/)?.[0] ?? ''}`.trim());

it('asks for each page once, and for nothing after the last', async () => {
  const list = open(lists.accountStatements(account));
  for (let i = 0; i < 5; i++) await list.loadNextPageIfAllowed();
  // Each page after the first begins with rows that are there already.
  expect(asked()).toEqual(['statements page=1,10', 'statements page=1,30']);
  const { items, hasMore, count } = list.currentState!.list;
  expect([items.length, hasMore, count]).toEqual([24, false, 24]);
  expect(new Set(items.map(({ startDate }) => startDate)).size).toBe(24);
});

it('sends one request for two rows that ask at once', async () => {
  const list = open(lists.accountStatements(account));
  await Promise.all([list.loadNextPageIfAllowed(), list.loadNextPageIfAllowed()]);
  expect(asked()).toEqual(['statements page=1,10']);
});

it('keeps what it shows when a page fails, and asks for that page again only when told', async () => {
  const list = open(lists.accountStatements(account));
  await list.loadNextPageIfAllowed();
  world.bank.fail({ kind: 'error', status: 400, message: 'Zajęte.', path: 'statements' });
  await list.loadNextPageIfAllowed();
  expect(list.currentState).toBeInstanceOf(PageStateError);
  expect(list.currentState).toMatchObject({
    message: 'Zajęte.',
    list: { items: { length: 10 }, hasMore: true },
  });
  await list.loadNextPageIfAllowed();
  await list.loadNextPage();
  expect(asked()).toEqual(['statements page=1,10', 'statements page=1,30', 'statements page=1,30']);
  expect(list.currentState!.list.items).toHaveLength(24);
});

it('drops the late answer of earlier filters, and what it had loaded with them', async () => {
  const list = open(lists.accountStatements(account));
  await list.loadNextPageIfAllowed();
  world.bank.fail({ kind: 'late', delay: 200, path: 'statements' });
  const late = list.loadNextPageIfAllowed();
  await expect.poll(asked).toHaveLength(2);
  list.setFilterGroup('basic', { value: {}, filters: [], sorters: [sortBy('+startDate')] });
  expect(list.currentState!.list.items).toEqual([]);
  await late;
  await expect.poll(() => list.currentState).toBeInstanceOf(PageStateContent);
  const dates = list.currentState!.list.items.map(({ startDate }) => startDate);
  expect(dates).toHaveLength(10);
  expect(dates).toEqual([...dates].sort());

  list.setFilterGroup('basic', { value: { again: true }, filters: [], sorters: [sortBy('+startDate')] });
  expect(list.currentState).toBeInstanceOf(PageStateContent);
});

it('shows nothing of a profile that the customer has left', async () => {
  const list = open(lists.orders({}));
  await list.loadNextPageIfAllowed();
  const ids = () => list.currentState!.list.items.map(({ orderId }) => orderId);
  const before = ids();
  world.bank.fail({ kind: 'late', delay: 1000, path: 'orders' });
  const late = list.loadNextPageIfAllowed();
  await expect.poll(asked).toHaveLength(2);

  const { modulo, currentModulo } = appBloc().context.user!;
  await appBloc().changeProfile([...modulo!.keys()].find((key) => key !== currentModulo)!);
  await late;
  expect(list.currentState).toBeInstanceOf(PageStateLoading);
  await list.loadNextPage();
  expect(ids()).toHaveLength(10);
  expect(ids().filter((id) => before.includes(id))).toEqual([]);
  await appBloc().changeProfile(currentModulo!);
});

describe('an answer of the bank', () => {
  const rows = (...dates: unknown[]) => ({
    count: dates.length,
    summary: [],
    statements: dates.map((startDate) => ({ startDate })),
  });

  it.each([
    ['nothing', { kind: 'error', status: 204 }, PageStateNoContent, 0],
    ['an empty list', { kind: 'answer', json: rows() }, PageStateNoContent, 0],
    ['one row that cannot be read', { kind: 'answer', json: rows('2026-01-01', 7) }, PageStateContent, 1],
    ['no row that can be read', { kind: 'answer', json: rows(7, 8) }, PageStateError, 0],
    ['no list', { kind: 'answer', json: { count: 3 } }, PageStateError, 0],
    ['a web page', { kind: 'html' }, PageStateError, 0],
    ['half an answer', { kind: 'half' }, PageStateError, 0],
  ] as const)('with %s ends in the right state', async (_, fault, state, count) => {
    const list = open(lists.accountStatements(account));
    world.bank.fail({ ...fault, path: 'statements' });
    await list.loadNextPageIfAllowed();
    expect(list.currentState).toBeInstanceOf(state);
    expect(list.currentState!.list.items).toHaveLength(count);
  });
});

it('opens with what was kept of it, until the bank announces a change', async () => {
  for (let i = 0; i < 2; i++) await open(lists.history()).loadNextPageIfAllowed();
  expect(asked()).toEqual(['history page=1,10']);
  void blocProvider.get(RewsService).updateRews('orders');
  void blocProvider.get(RewsService).updateRews('history');
  await expect.poll(asked).toEqual(['history page=1,10', 'history page=1,20', 'history page=1,20']);
});

it('asks the bank for nothing that the customer may not see', async () => {
  const acl = blocProvider.get(AclService);
  world.bankAnswers('acl', { accounts: 1 });
  await acl.load();
  const list = open(lists.accountStatements(account));
  await list.loadNextPageIfAllowed();
  expect(list.currentState).toBeInstanceOf(PageStateError);
  expect(asked()).toEqual([]);
});
