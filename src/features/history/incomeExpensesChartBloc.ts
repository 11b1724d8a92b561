import { fetchIncomeExpenses } from '../../api/history.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import type { Day } from '../../core/dates.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { watchResources } from '../../core/session/rewsService.ts';
import { ProductHistoryChartSettingsBloc } from '../../core/settings/deviceSettings.ts';
import { ProductHistoryChartSettings, type SettingsProductHistoryChartRange } from '../../models/settings.ts';
import { parseAmountValue } from '../../ui/format/amount.ts';
import { computeChartPeriod } from './chartPeriod.ts';

/** What came in and went out in one day or month. */
export interface IncomeExpensesBar {
  readonly income: number;
  readonly expenses: number;
  /** The day, or the first one of the month. */
  readonly date: Day;
}

export class IncomeExpensesChartData {
  constructor(
    readonly range: SettingsProductHistoryChartRange,
    /** Oldest first. */
    readonly bars: readonly IncomeExpensesBar[],
  ) {}

  /** Where the scale ends. Small amounts look small. */
  get maximum(): number {
    return Math.max(100, ...this.bars.flatMap(({ income, expenses }) => [income, expenses]));
  }
}

/** What came in to an account and went out of it. The period is one setting for all accounts. */
export class IncomeExpensesChartBloc extends ValueBloc<IncomeExpensesChartData> {
  private readonly settings = blocProvider.get(ProductHistoryChartSettingsBloc);

  constructor(private readonly accountId: number) {
    super();
    // What the customer sees stays until the new has come.
    this.owns(watchResources(['history'], () => this.refreshValue(() => this.ask())));
  }

  /** A second call takes the place of the first. */
  fetch(): Promise<void> {
    return this.loadValue(() => this.ask());
  }

  /** A setting that the phone does not keep changes nothing. */
  async updateRange(range: SettingsProductHistoryChartRange): Promise<void> {
    if (await this.settings.save(new ProductHistoryChartSettings({ enabled: true, range })))
      await this.fetch();
  }

  private async ask(): Promise<IncomeExpensesChartData | null> {
    const range = (await this.settings.value).range ?? 'months_6';
    const { starts, end, keyOf, type } = computeChartPeriod(range);
    const request = fetchIncomeExpenses(this.accountId, {
      type,
      startDate: starts[0]!,
      endDate: end,
    });
    const { data, isNoContent } = await send(request);
    if (isNoContent) return null;
    if (!data?.results) throw new AnswerError('The answer holds no periods.');
    const points = new Map(data.results.map((point) => [point?.date, point]));
    const bars = starts.map((date) => {
      const point = points.get(keyOf(date));
      return { income: sumOf(point?.income), expenses: sumOf(point?.expenses), date };
    });
    return new IncomeExpensesChartData(range, bars);
  }
}

/** The bank leaves out what came to nothing. */
function sumOf(text: string | null | undefined): number {
  const sum = text ? parseAmountValue(text) : 0;
  if (sum === null) throw new AnswerError('A sum of a period is no number.');
  return sum;
}
