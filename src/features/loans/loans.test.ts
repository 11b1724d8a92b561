import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { dayFromToday } from '../../core/dates.ts';
import { filterBy } from '../../core/lists/listFilters.ts';
import { LoanSchedulesListBloc } from './loanSchedulesListBloc.ts';

const loan = 20114750;
let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());

/** The rows of the table in the document that was opened last. */
function printedRows(): string[][] {
  const file = world.phone.outside.opened.at(-1)!;
  expect(basename(file)).toBe('harmonogram.pdf');
  const texts = readFileSync(file, 'latin1').matchAll(/Tf \d+ (\d+) Td \((.*?)\) Tj/g);
  const rows: string[][] = [];
  let line = '';
  for (const [, height, text] of texts) {
    if (height !== line) rows.push([]);
    line = height!;
    rows.at(-1)!.push(text!);
  }
  return rows.filter((row) => row.length > 1);
}

it('shows what is still to be paid, and prints all of it, or what the customer filters', async () => {
  const schedule = new LoanSchedulesListBloc(loan);
  await schedule.loadNextPageIfAllowed();
  const { items, count } = schedule.currentState!.list;
  expect(items).toHaveLength(10);
  expect(items.every(({ date }) => date! >= dayFromToday())).toBe(true);

  await schedule.downloadList();
  const rows = printedRows();
  expect(rows).toHaveLength(count! + 1);
  expect(rows.every((row) => row.length === 5)).toBe(true);
  expect(rows[1]!.slice(0, 2)).toEqual(['1', items[0]!.date]);

  schedule.setFilterGroup('basic', { value: {}, filters: [], sorters: [] });
  schedule.setFilterGroup('advanced', {
    value: {},
    filters: [filterBy('repayment', '=', '60')],
    sorters: [],
  });
  await schedule.downloadList();
  expect(printedRows()).toHaveLength(2);
  schedule.dispose();
});
