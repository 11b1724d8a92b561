import { afterAll, beforeAll, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { RestListQuery } from '../../api/listQuery.ts';
import { rewsPath, rewsResources } from '../../models/rews.ts';
import type { RecordClass } from '../../registry/record.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { send } from '../rest/send.ts';
import { RewsService } from '../session/rewsService.ts';
import type { ListDefinition } from './listDefinition.ts';
import { lists } from './lists.ts';
import { PagedListBloc } from './pagedListBloc.ts';
import type { LoadedList } from './pageState.ts';

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());

const account = 20114701;
const loan = 20114750;
type Lists = typeof lists;
/** For each list that is about something, such as one account. */
type Examples = {
  [K in keyof Lists as Lists[K] extends () => unknown ? never : K]: () => ListDefinition<object>;
};
const examples: Examples = {
  accountPendingOperations: () => lists.accountPendingOperations(account),
  accountStatements: () => lists.accountStatements(account),
  latestHistory: () => lists.latestHistory(account),
  debitCards: () => lists.debitCards(account),
  card: () => lists.card(4703),
  cardHistory: () => lists.cardHistory(4703),
  latestCardHistory: () => lists.latestCardHistory(4701),
  cardHolds: () => lists.cardHolds(4701),
  cardStatements: () => lists.cardStatements(4703),
  depositStatements: () => lists.depositStatements(7011),
  loanHistory: () => lists.loanHistory(loan),
  latestLoanHistory: () => lists.latestLoanHistory(loan),
  loanSchedule: () => lists.loanSchedule(loan),
  loanTranches: () => lists.loanTranches(loan),
  orders: () => lists.orders({ statuses: [8, 9] }),
  order: () => lists.order(870_001),
  currentOrders: () => lists.currentOrders([8, 9]),
  standingOrders: () => lists.standingOrders([6]),
  standingOrderHistory: () => lists.standingOrderHistory(6001),
  mobileRecharges: () => lists.mobileRecharges([8, 9]),
  mobileRecharge: () => lists.mobileRecharge(872001),
  recipients: () => lists.recipients([1, 3, 4]),
  packages: () => lists.packages([1, 2, 3]),
  currentPackages: () => lists.currentPackages([1, 2, 3]),
  package: () => lists.package(880101),
  packageOrders: () => lists.packageOrders(880101),
};
const samples = { ...lists, ...examples };
const ofCompanies = ['mobileRecharge', 'packages', 'currentPackages', 'package', 'packageOrders'];

/** The bank refuses fields and pages that it does not know, so that nothing misspelt passes. */
it.each(Object.entries(samples))('the bank understands what the list "%s" asks for', async (name, define) => {
  await world.openProfile(ofCompanies.includes(name) ? 'company' : 'personal');
  const definition = define();
  const { count, items, sums } = await load(definition);
  expect(count).toBeGreaterThan(0);
  if (definition.pageSize !== 0) expect(items[0]).toBeInstanceOf(definition.record);
  expect(sums.length > 0).toBe(definition.sums !== undefined);

  const { path, query } = world.bank.requests.at(-1)!;
  // Only cards always come all at once.
  expect(query.includes('page='), query).toBe(path !== 'cards');
  for (const resource of definition.watches ?? []) {
    void blocProvider.get(RewsService).updateRews(resource);
    world.bank.requests.length = 0;
    await load(definition);
    expect(world.bank.requests, `opens with old rows after a change of ${resource}`).toContainEqual(
      expect.objectContaining({ path, query }),
    );
  }
});

async function load(definition: ListDefinition<object>): Promise<LoadedList<object>> {
  const list = new PagedListBloc(definition);
  await list.loadNextPageIfAllowed();
  list.dispose();
  return list.currentState!.list;
}

/** A field with one name at the bank and another one here would be missing on the page. */
it.each(Object.entries(samples))(
  'the rows of "%s" have the names that the application reads',
  async (name, define) => {
    await world.openProfile(ofCompanies.includes(name) ? 'company' : 'personal');
    const { request, items, record } = define();
    const asked = Object.assign(request(new RestListQuery({})), { answer: 'text' }).setCacheEnabled(false);
    const { data } = await send<unknown>(asked);
    const [row] = JSON.parse(String(data))[items];
    const { byKey } = (record as RecordClass).schema;
    const known = new record();
    expect(Object.keys(row).filter((key) => !byKey.has(key) && !(key in known))).toEqual([]);
  },
);

it('each list follows the resource that it is a part of, as far as the bank announces that', () => {
  const announced = new Set(rewsResources.map(rewsPath));
  const unwatched = Object.entries(samples).filter(([, define]) => {
    const { request, watches } = define();
    return !watches && announced.has(request(new RestListQuery({})).path);
  });
  // The bank announces changes of cards, but none of their statements.
  expect(unwatched.map(([name]) => name)).toEqual(['cardStatements']);
});
