import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import type { RestListQuery } from '../../api/listQuery.ts';
import { RestRequest } from '../../api/restRequest.ts';
import { MobileAuthorization } from '../../models/authorization.ts';
import { BankMessage } from '../../models/bankMessages.ts';
import { BankNews, BankNewsListResponse } from '../../models/bankNews.ts';
import type { MobilePushMessage } from '../../models/push.ts';
import { parseDate } from '../../ui/format/dates.ts';
import { defineList } from './listDefinition.ts';
import { lists } from './lists.ts';
import { MergedListBloc } from './mergedListBloc.ts';
import { PagedListBloc } from './pagedListBloc.ts';
import {
  PageStateContent,
  PageStateError,
  PageStateLoading,
  PageStateNoContent,
  PageStateOutdated,
} from './pageState.ts';

/** The pages of each list: the days of their two items, "" for no content, "fails" for a refusal. */
type Pages = Record<string, string[]>;

let world: World;
let pages: Pages;
/** Such as "a2": the second page of the list "a". */
let asked: string[];
const opened: { dispose(): void }[] = [];

beforeAll(async () => {
  world = await openCustomersWorld();
  world.phoneAnswers('send', ({ url }, options) => {
    const [, name = '', page] = String(url).match(/\/small-(\w)\?.*page=(\d+),10/) ?? [];
    if (!page) return undefined;
    asked.push(name + page);
    const given = pages[name]!;
    const days = given[Number(page) - 1] ?? '';
    const status = days.includes('fails') ? 400 : days ? 200 : 204;
    options?.onPart?.({ status, reason: '', headers: [['Content-Type', 'application/json']] });
    const results = days.split(' ').map((day) => ({ title: name + day, bankNewsDate: day }));
    const refusal = { errors: [{ message: 'Zajęte.', code: 1 }] };
    const count = given.join(' ').split(' ').length;
    const body = status === 400 ? refusal : { count, summary: [], results };
    if (status !== 204) options?.onPart?.(new TextEncoder().encode(JSON.stringify(body)));
    return null;
  });
});
afterAll(() => world.close());

beforeEach(() => {
  asked = [];
});
afterEach(() => {
  for (const bloc of opened.splice(0)) bloc.dispose();
});

/** "09" is a day of March 2026, "?" none at all. */
function dayOf({ bankNewsDate: day }: BankNews): Date | null {
  return day === '?' ? null : new Date(day!.length === 2 ? `2026-03-${day}` : day!);
}

function open(given: Pages) {
  pages = given;
  const children = Object.keys(given).map((name) => {
    const request = (query: RestListQuery) =>
      RestRequest.create(`small-${name}`, BankNewsListResponse).setListQuery(query);
    return new PagedListBloc(defineList(request, 'results', BankNews));
  });
  const merged = new MergedListBloc(children, dayOf);
  opened.push(merged);
  return { merged, children };
}

const titles = ({ currentState }: MergedListBloc<BankNews>) =>
  currentState!.list.items.map(({ title }) => title).join(' ');

const state = ({ currentState }: MergedListBloc<BankNews>) => currentState!.constructor;

/** What was asked for since the last time. */
const takeAsked = () => asked.splice(0).sort().join(' ');

it.each<[string, Pages, string[]]>([
  [
    'lists that take turns, each asked when its rows are needed',
    { a: ['19 17', '14 12'], b: ['18 13', '11 10'] },
    ['a1 b1: a19 b18 a17', 'a2: a14 b13', 'b2: a12 b11 b10'],
  ],
  [
    'items of the same moment',
    { a: ['15 12'], b: ['15 12'], c: ['15 14'] },
    ['a1 b1 c1: a15 b15 c15 c14 a12 b12'],
  ],
  ['a list without content', { a: [''], b: ['15 12'] }, ['a1 b1: b15 b12']],
  [
    'a list that ends before its time',
    { a: ['19 18', ''], b: ['17 16'] },
    ['a1 b1: a19 a18', 'a1 a2 a2: b17 b16'],
  ],
  ['nothing at all', { a: [''], b: [''] }, ['a1 b1: ']],
  [
    'an item without a date',
    { a: ['19 ?', '11 10'], b: ['18 12'] },
    ['a1 b1: a19 a?', 'a2: b18 b12 a11 a10'],
  ],
  [
    "a year's turn",
    { a: ['2026-01-02 2025-12-30'], b: ['2026-01-01 2025-12-31'] },
    ['a1 b1: a2026-01-02 b2026-01-01 b2025-12-31 a2025-12-30'],
  ],
])('merges %s', async (_, given, steps) => {
  const { merged } = open(given);
  const seen: string[] = [];
  let before = '';
  while (merged.canRequestNextPage && seen.length < 9) {
    await merged.loadNextPageIfAllowed();
    expect(titles(merged).startsWith(before)).toBe(true);
    seen.push(`${takeAsked()}: ${titles(merged).slice(before.length).trim()}`);
    before = titles(merged);
  }
  expect(seen).toEqual(steps);
  expect(state(merged)).toBe(before ? PageStateContent : PageStateNoContent);
});

it('keeps what it shows when a list fails, and asks that list again when told', async () => {
  const { merged } = open({ a: ['19 15'], b: ['fails', 'fails fails'] });
  await merged.loadNextPageIfAllowed();
  expect([state(merged), titles(merged), takeAsked()]).toEqual([PageStateError, '', 'a1 b1']);
  pages.b![0] = '18 17';
  await merged.loadNextPage();
  expect([state(merged), titles(merged), takeAsked()]).toEqual([PageStateContent, 'a19 b18 b17', 'b1']);

  await merged.loadNextPageIfAllowed();
  await merged.loadNextPageIfAllowed();
  expect([state(merged), titles(merged), takeAsked()]).toEqual([PageStateError, 'a19 b18 b17', 'b2']);
  expect(merged.currentState).toMatchObject({ message: 'Zajęte.' });
  pages.b![1] = '16 14';
  await merged.loadNextPage();
  expect([state(merged), titles(merged), takeAsked()]).toEqual([
    PageStateContent,
    'a19 b18 b17 b16 a15 b14',
    'b2',
  ]);
});

it('keeps its rows while one of its lists asks anew, and ends with all of them', async () => {
  const { merged, children } = open({ a: ['19 05', '04 03'], b: ['18 17'] });
  await merged.loadNextPageIfAllowed();
  expect([titles(merged), takeAsked()]).toEqual(['a19 b18 b17 a05', 'a1 b1']);
  pages.a = ['20 19', '05 04'];
  const states: unknown[] = [];
  merged.stateStream.subscribe((next) => states.push([next.constructor, next.list.items.length]));
  await children[0]!.reload();
  expect(states.slice(1)).toEqual([
    [PageStateLoading, 4],
    [PageStateContent, 6],
  ]);
  expect([titles(merged), takeAsked()]).toEqual(['a20 a19 b18 b17 a05 a04', 'a1 a2']);

  pages.b = ['fails'];
  await children[1]!.reload();
  expect([state(merged), titles(merged)]).toEqual([PageStateOutdated, 'a20 a19 b18 b17 a05 a04']);
  pages.b = ['21'];
  takeAsked();
  await merged.loadNextPage();
  expect([state(merged), titles(merged), takeAsked()]).toEqual([
    PageStateContent,
    'b21 a20 a19 a05 a04',
    'b1',
  ]);

  merged.dispose();
  expect(children.map(({ isClosed }) => isClosed)).toEqual([true, true]);
});

it('keeps nothing of a profile that the customer has left', async () => {
  const { merged } = open({ a: ['19 17', '14 12'], b: ['18 13'] });
  await merged.loadNextPageIfAllowed();
  await world.openProfile('company');
  pages = { a: ['16 15', '14 12'], b: ['11'] };
  takeAsked();
  await merged.loadNextPageIfAllowed();
  expect([titles(merged), takeAsked()]).toEqual(['a16 a15', 'a1 b1']);
  await world.openProfile('personal');
});

it("shows the bank's authorizations, pushes, news and messages as one list", async () => {
  type Event = MobileAuthorization | MobilePushMessage | BankNews | BankMessage;
  const dateOf = (event: Event): Date | null => {
    if (event instanceof MobileAuthorization)
      return event.createdAt === null ? null : new Date(event.createdAt);
    if (event instanceof BankNews) return parseDate(event.bankNewsDate!);
    return parseDate(event instanceof BankMessage ? event.date! : event.creationDate!);
  };
  const children = [
    new PagedListBloc(lists.authorizations()),
    new PagedListBloc(lists.pushMessages()),
    new PagedListBloc(lists.bankNews()),
    new PagedListBloc(lists.bankMessages()),
  ];
  const merged = new MergedListBloc<Event>(children, dateOf);
  opened.push(merged);
  for (let i = 0; i < 9 && merged.canRequestNextPage; i++) await merged.loadNextPageIfAllowed();

  const { items } = merged.currentState!.list;
  const held = children.map(({ currentState }) => currentState!.list.items);
  expect(held.map(({ length }) => length > 0)).toEqual([true, true, true, true]);
  expect(new Set(items)).toEqual(new Set(held.flat()));
  expect(items).toHaveLength(held.flat().length);
  const times = items.map((event) => dateOf(event)!.getTime());
  expect(times).toEqual([...times].sort((one, other) => other - one));
  expect(times.at(-1)).toBeGreaterThan(Date.now() - 366 * 86_400_000);
});
