import { afterAll, beforeAll, expect, it } from 'vitest';
import { openWorld, type World } from '../../../test/world.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { FailedState, LoadedState } from '../../core/bloc/loadState.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { computeChartPeriod } from './chartPeriod.ts';
import { IncomeExpensesChartBloc, type IncomeExpensesChartData } from './incomeExpensesChartBloc.ts';

it.each([
  ['months_6', '2024-05-15', 'm', '2024-05-31', ['2023-12', '2024-01', '2024-05'], 6],
  ['months_12', '2024-05-31', 'm', '2024-05-31', ['2023-06', '2023-07', '2024-05'], 12],
  ['months_6', '2025-02-28', 'm', '2025-02-28', ['2024-09', '2024-10', '2025-02'], 6],
  ['days_7', '2024-03-03', 'd', '2024-03-03', ['2024-02-26', '2024-02-27', '2024-03-03'], 7],
  ['days_7', '2024-10-30', 'd', '2024-10-30', ['2024-10-24', '2024-10-25', '2024-10-30'], 7],
  ['days_7', '2024-04-03', 'd', '2024-04-03', ['2024-03-28', '2024-03-29', '2024-04-03'], 7],
] as const)('%s before %s', (range, today, type, last, [first, second, newest], count) => {
  const period = computeChartPeriod(range, today);
  const keys = period.starts.map(period.keyOf);
  expect([period.type, period.end]).toEqual([type, last]);
  expect([keys[0], keys[1], keys.at(-1)]).toEqual([first, second, newest]);
  expect(new Set(keys).size).toBe(count);
});

let world: World;
beforeAll(async () => {
  world = await openWorld();
  await world.activate();
  await world.logIn();
});
afterAll(() => world.close());

it('shows a bar for every month, and keeps the period that the customer chose', async () => {
  const chart = new IncomeExpensesChartBloc(20114701);
  await chart.updateRange('months_12');
  const { bars, range, maximum } = (chart.currentState as LoadedState<IncomeExpensesChartData>).value;
  expect([bars.length, range]).toEqual([12, 'months_12']);
  // The last month may have just begun.
  expect(bars.slice(0, -1).every(({ income, expenses }) => income > 0 && expenses > 0)).toBe(true);
  expect(maximum).toBe(Math.max(...bars.flatMap(({ income, expenses }) => [income, expenses])));

  const before = chart.currentState;
  void blocProvider.get(RewsService).updateRews('history');
  await expect.poll(() => chart.currentState, { interval: 0 }).not.toBe(before);
  expect(chart.currentState, 'the old bars stay until the new ones come').toBeInstanceOf(LoadedState);

  const another = new IncomeExpensesChartBloc(20114702);
  await another.fetch();
  expect((another.currentState as LoadedState<IncomeExpensesChartData>).value.range).toBe('months_12');
});

const firstBar = ({ currentState }: IncomeExpensesChartBloc) =>
  (currentState as LoadedState<IncomeExpensesChartData>).value.bars[0]!;

it.each([
  ['1234,50', 1234.5],
  [null, 0],
  ['1 234,50', 'an error'],
])('an income of "%s" is shown as %s', async (income, shown) => {
  const chart = new IncomeExpensesChartBloc(20114701);
  await chart.updateRange('months_6');
  const results = [{ date: firstBar(chart).date.slice(0, 7), income }];
  world.bank.fail({ kind: 'answer', json: { results }, path: 'history/*/summary' });
  await chart.fetch();
  const { currentState } = chart;
  expect(currentState instanceof FailedState ? 'an error' : firstBar(chart).income).toBe(shown);
});
