import { AppTextView } from '../text/AppTextView.tsx';
import css from './CountdownTextView.module.css';
import { formatTimeLeft, type TimeLeft } from './timeLeft.ts';

interface CountdownTextViewProps {
  /** Nothing shows before the first value is there. */
  left: TimeLeft | null;
  title?: string;
  showRing?: boolean;
  className?: string;
}

/** What runs out, and when. */
export function CountdownTextView({ left, title, showRing = false, className = '' }: CountdownTextViewProps) {
  if (!left) return null;
  const filled = Math.min(Math.max(left.fraction, 0), 1);
  return (
    <div className={`${css.view} ${className}`} role="timer">
      {showRing && (
        <svg className={css.ring} viewBox="0 0 40 40" aria-hidden="true">
          <circle className={css.track} cx="20" cy="20" r="18" />
          {filled > 0 && <circle cx="20" cy="20" r="18" pathLength="1" strokeDasharray={`${filled} 2`} />}
        </svg>
      )}
      {title && <AppTextView text={title} colour="text-3" align="center" />}
      <AppTextView text={formatTimeLeft(left.milliseconds)} size={16} colour="text-3" />
    </div>
  );
}
