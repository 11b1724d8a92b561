import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { RestRequest } from '../../api/restRequest.ts';
import { BankNews, BankNewsListResponse } from '../../models/bankNews.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { RewsService } from '../session/rewsService.ts';
import { defineList, type ListDefinition } from './listDefinition.ts';
import { PagedListBloc } from './pagedListBloc.ts';
import {
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
  PageStateNoContent,
  PageStateOutdated,
} from './pageState.ts';

/** What the bank has, newest first. Only a title tells one row from another. */
let titles: string[];
/** What the bank says how many it has. */
let count: () => number | null;
let isFailing: boolean;
let asked: string[];
const counted = () => titles.length;
const uncounted = () => null;
let world: World;
let list: PagedListBloc<BankNews>;

beforeAll(async () => {
  world = await openCustomersWorld();
  world.bankLists('changing', 'results', () => ({
    // "?" cannot be read.
    rows: titles.map((title) => ({ title: title === '?' ? 7 : title })),
    count: count(),
  }));
  world.phoneAnswers('send', ({ url }, options) => {
    const [, page] = String(url).match(/changing.*page=([\d,]+)/) ?? [];
    if (page) asked.push(page);
    if (!page || !isFailing) return undefined;
    options?.onPart?.({ status: 400, reason: '', headers: [['Content-Type', 'application/json']] });
    options?.onPart?.(new TextEncoder().encode('{"errors":[{"message":"Zajęte.","code":1}]}'));
    return null;
  });
});
afterAll(() => world.close());

beforeEach(() => {
  titles = Array.from({ length: 80 }, (_, index) => `${index}`);
  count = counted;
  isFailing = false;
  asked = [];
  open();
});
afterEach(() => list.dispose());

function open(more: Partial<ListDefinition<BankNews>> = {}): void {
  list?.dispose();
  const request = () => RestRequest.create('changing', BankNewsListResponse);
  list = new PagedListBloc(
    defineList((query) => request().setListQuery(query), 'results', BankNews, {
      watches: ['bankNews'],
      ...more,
    }),
  );
}

async function load(pages: number): Promise<void> {
  for (let i = 0; i < pages; i++) await list.loadNextPageIfAllowed();
}
const shown = () => list.currentState!.list.items.map(({ title }) => title);

it.each<[string, (titles: string[]) => string[]]>([
  ['nothing', (all) => all],
  ['one that comes', (all) => ['new', ...all]],
  ['one that goes', (all) => all.toSpliced(3, 1)],
  ['one that comes while another one goes', (all) => ['new', ...all.toSpliced(70, 1)]],
  ['one that goes while another one comes below', (all) => all.toSpliced(3, 1).toSpliced(70, 0, 'late')],
  ['a page and more that comes', (all) => [...Array(14).fill('new'), ...all]],
  ['most that goes', (all) => all.slice(0, 4)],
  ['all that goes', () => []],
])('shows each item once after %s between two pages', async (_, change) => {
  const before = titles;
  for (count of [counted, uncounted])
    for (const pages of [1, 2, 3]) {
      titles = before;
      open();
      await load(pages);
      titles = change(before);
      for (let i = 0; list.canRequestNextPage && i < 9; i++) await load(1);
      expect(shown(), `${pages} pages, ${count.name}`).toEqual(titles);
    }
});

it.each([
  ['comes', (all: string[]) => ['new', ...all]],
  ['goes', (all: string[]) => all.slice(1)],
])('keeps equal payments apart when one %s', async (_, change) => {
  count = uncounted;
  titles = [...titles.slice(0, 7), ...Array(6).fill('bus'), ...titles.slice(7, 20)];
  await load(1);
  titles = change(titles);
  await load(5);
  expect(shown()).toEqual(titles);
});

it('goes on behind rows that cannot be read, also at a bank that does not count', async () => {
  count = uncounted;
  titles[3] = titles[9] = titles[10] = titles[19] = '?';
  await load(9);
  expect(shown()).toEqual(titles.filter((title) => title !== '?'));
  expect(list.canRequestNextPage).toBe(false);
});

it('ends where a bank that counts more has no more', async () => {
  titles = ['a', 'b'];
  count = () => 9;
  await load(9);
  expect([shown(), list.canRequestNextPage]).toEqual([['a', 'b'], false]);
});

it('keeps its rows while it asks anew, for as much as it showed', async () => {
  await load(2);
  const { items } = list.currentState!.list;
  titles = ['new', ...titles.toSpliced(5, 1, 'changed')];
  asked = [];
  const states: PageState[] = [];
  list.stateStream.subscribe((state) => states.push(state));
  void blocProvider.get(RewsService).updateRews('bankNews');
  await expect
    .poll(() => states.map((state) => state.constructor))
    .toEqual([PageStateContent, PageStateLoading, PageStateContent]);
  expect(states[1]!.list.items).toBe(items);
  expect(asked).toEqual(['1,40']);
  // The last row of before is there, too, and what came as it was is the same object.
  expect(shown()).toEqual(titles.slice(0, 31));
  const now = list.currentState!.list.items;
  expect(now.map((item) => items.indexOf(item))).toEqual(
    [-1, 0, 1, 2, 3, 4, -1, ...items.keys()].toSpliced(7, 6),
  );

  asked = [];
  await Promise.all([list.reload(), load(2)]);
  expect([asked, shown().length]).toEqual([['1,41'], 31]);

  titles = [...Array.from({ length: 25 }, (_, index) => `package ${index}`), ...titles];
  await list.reload();
  expect(shown()).toEqual(titles.slice(0, 56));
});

it('tells that its rows may be out of date, and asks anew when told', async () => {
  await load(2);
  titles = ['new', ...titles];
  isFailing = true;
  await list.reload();
  await load(1);
  expect(list.currentState).toBeInstanceOf(PageStateOutdated);
  expect(list.currentState).toMatchObject({ message: 'Zajęte.', list: { items: { length: 30 } } });
  isFailing = false;
  await list.loadNextPage();
  expect([list.currentState!.constructor, shown()]).toEqual([PageStateContent, titles.slice(0, 31)]);
});

it('says that there is nothing until the bank has something', async () => {
  titles = [];
  await load(1);
  const states: unknown[] = [];
  list.stateStream.subscribe((state) => states.push(state.constructor));
  await list.reload();
  isFailing = true;
  await list.reload();
  isFailing = false;
  titles = ['new'];
  await list.loadNextPage();
  await expect.poll(() => states.at(-1)).toBe(PageStateContent);
  expect(new Set(states)).toEqual(
    new Set([PageStateNoContent, PageStateError, PageStateLoading, PageStateContent]),
  );
});

it('shows no more rows of a preview than before', async () => {
  open({ pageSize: 3, isOnePage: true });
  await load(2);
  titles = ['new', ...titles];
  await list.reload();
  expect([asked, shown()]).toEqual([
    ['1,3', '1,3'],
    ['new', '0', '1'],
  ]);
});
