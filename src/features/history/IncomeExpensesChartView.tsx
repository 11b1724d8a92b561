import { useEffect } from 'react';
import { Button } from 'react-aria-components/Button';
import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { formatAmount, formatAmountCompact } from '../../ui/format/amount.ts';
import { ErrorMessageView } from '../../ui/states/ErrorMessageView.tsx';
import { LoadStateView } from '../../ui/states/LoadStateView.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { ShimmerBarsPlaceholder } from '../../ui/states/ShimmerBarsPlaceholder.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { chartRangeNames, chooseChartRange } from './ChartRangeDialog.tsx';
import { periodLabel, periodName } from './chartLabels.ts';
import type { IncomeExpensesChartBloc, IncomeExpensesChartData } from './incomeExpensesChartBloc.ts';
import css from './IncomeExpensesChartView.module.css';

/** Looks like a chart until the real one comes: how far each bar is lifted, and how high it is. */
const placeholder = [
  [0, 60],
  [40, 60],
  [20, 60],
  [60, 20],
  [40, 20],
  [60, 40],
  [30, 40],
  [60, 30],
  [40, 30],
  [30, 40],
  [20, 50],
  [40, 30],
] as const;

/** What came in to an account and what went out, by month or day. */
export function IncomeExpensesChartView({ bloc }: { bloc: () => IncomeExpensesChartBloc }) {
  const chart = useOwnBloc(bloc);
  useEffect(() => {
    if (!chart.currentState) void chart.fetch();
  }, [chart]);

  async function changeRange({ range }: IncomeExpensesChartData): Promise<void> {
    const chosen = await chooseChartRange(range);
    if (chosen && chosen !== range) await chart.updateRange(chosen);
  }

  return (
    <LoadStateView
      bloc={chart}
      className={css.notice}
      loading={
        <div className={css.loading}>
          <ShimmerBarsPlaceholder bars={placeholder} />
        </div>
      }
      noContent={<NoContentView header="Wykres salda" body="Brak danych do zaprezentowania na wykresie" />}
      error={({ message }) => (
        <ErrorMessageView
          header="Błąd przy ładowaniu wykresu"
          message={message}
          onRetry={() => void chart.fetch()}
        />
      )}
    >
      {(data) => <Chart data={data} onPress={() => void changeRange(data)} />}
    </LoadStateView>
  );
}

function Chart({ data, onPress }: { data: IncomeExpensesChartData; onPress: () => void }) {
  const { bars, maximum: top, range } = data;
  const height = (value: number) => ({ height: `${(Math.max(value, 0) / top) * 100}%` });
  return (
    <figure className={css.chart}>
      <figcaption>
        <span className={css.title}>
          <span className={css.income}>Przychody</span> i wydatki
        </span>
        <AppTextView text={chartRangeNames[range]} colour="text-2" />
      </figcaption>
      <div className={css.plot}>
        <div className={css.scale} aria-hidden="true">
          <span>{formatAmountCompact(top)}</span>
          <span>{formatAmountCompact(Math.trunc(top / 2))}</span>
        </div>
        <ul className={css.periods}>
          {bars.map(({ date, income, expenses }) => (
            <li key={date} className={css.period}>
              <VisuallyHidden>
                {periodName(date, range)}: przychody {formatAmount(income)}, wydatki {formatAmount(expenses)}
              </VisuallyHidden>
              <div className={css.bars} aria-hidden="true">
                <div className={css.bar} style={height(income)} />
                <div className={css.bar} style={height(expenses)} />
              </div>
              <div className={css.label} aria-hidden="true">
                {periodLabel(date, range)}
              </div>
            </li>
          ))}
        </ul>
      </div>
      <Button className={css.change} aria-label="Zmień okres wykresu" onPress={onPress} />
    </figure>
  );
}
