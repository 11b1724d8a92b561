import type { Colour } from '../theme/colour.ts';
import css from './PercentageBarView.module.css';

interface PercentageBarViewProps {
  /** From 0 to 100. */
  percent: number;
  /** Read out, as the bar shows no word. */
  label: string;
  track?: Colour;
  className?: string;
}

/** How much of something is done. */
export function PercentageBarView(props: PercentageBarViewProps) {
  const { percent, label, track = 'surface-10', className = '' } = props;
  const filled = Math.min(Math.max(percent, 0), 100);
  return (
    <div
      className={`${css.bar} ${className}`}
      style={{ background: `var(--${track})` }}
      role="progressbar"
      aria-label={label}
      aria-valuenow={Math.round(filled)}
    >
      <div className={css.filled} style={{ width: `${filled}%` }} />
    </div>
  );
}
