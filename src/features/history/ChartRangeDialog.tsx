import { historyChartRanges, type SettingsProductHistoryChartRange } from '../../models/settings.ts';
import { AppDialog } from '../../ui/dialogs/AppDialog.tsx';
import { showDialog } from '../../ui/dialogs/showDialog.ts';
import { OptionMenu } from '../../ui/fields/OptionMenu.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import css from './ChartRangeDialog.module.css';

export const chartRangeNames: Readonly<Record<SettingsProductHistoryChartRange, string>> = {
  months_12: 'Ostatnie 12 miesięcy',
  months_6: 'Ostatnie 6 miesięcy',
  days_7: 'Ostatnie 7 dni',
};

const title = 'Wybierz okres';

/** Answers the period that the customer chose, also when it is the current one. */
export function chooseChartRange(
  current: SettingsProductHistoryChartRange,
): Promise<SettingsProductHistoryChartRange | undefined> {
  const options = historyChartRanges.map((range) => ({
    value: range,
    label: chartRangeNames[range],
    view: () => <RangeRow name={chartRangeNames[range]} isCurrent={range === current} />,
  }));
  return showDialog<SettingsProductHistoryChartRange>((close) => (
    <AppDialog title={title} wide>
      <OptionMenu label={title} options={options} value={current} onChoose={close} />
    </AppDialog>
  ));
}

function RangeRow({ name, isCurrent }: { name: string; isCurrent: boolean }) {
  return (
    <span className={css.range} data-current={isCurrent || undefined}>
      {name}
      {isCurrent ? <Icon name="circle-check" size={22} className={css.mark} /> : <RowChevron size={10} />}
    </span>
  );
}
