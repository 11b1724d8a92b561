import { ShimmerBar } from './ShimmerBar.tsx';
import css from './ShimmerBarsPlaceholder.module.css';

/** Stands for a chart that is on its way: for each bar how far it is lifted and how high it is, in a box 100 high. */
export function ShimmerBarsPlaceholder({
  bars,
}: {
  bars: readonly (readonly [lift: number, height: number])[];
}) {
  return (
    <div className={css.chart} role="status" aria-label="Wczytywanie">
      {bars.map(([lift, height], index) => (
        <ShimmerBar
          // biome-ignore lint/suspicious/noArrayIndexKey: the bars never move
          key={index}
          className={css.bar}
          style={{ height, marginBottom: lift }}
        />
      ))}
    </div>
  );
}
