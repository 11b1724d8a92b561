import { AppTextView } from '../text/AppTextView.tsx';
import { formatTimeLeft, type TimeLeft } from './timeLeft.ts';
import css from './CountdownTextView.module.css';

interface CountdownTextViewProps {
  /** Nothing shows before the first value is there. */
  left: TimeLeft | null;
  title?: string;
  showBar?: boolean;
  className?: string;
}

/** What runs out, and when. */
export function CountdownTextView({ left, title, showBar = false, className = '' }: CountdownTextViewProps) {
  if (!left) return null;
  const filled = Math.min(Math.max(left.fraction, 0), 1);
  return (
    <div className={`${css.view} ${className}`} role="timer">
      {showBar && (
        <div className={css.track}>
          <div className={css.bar} style={{ width: `${100 * filled}%` }} />
        </div>
      )}
      {/* When the time is up the title says so. */}
      <div aria-live="assertive">
        {title && <AppTextView as="p" text={title} colour="text-3" align="center" />}
      </div>
      <AppTextView text={formatTimeLeft(left.milliseconds)} size={16} weight={600} colour="text-3" />
    </div>
  );
}
