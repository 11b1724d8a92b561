import type { ReactNode } from 'react';
import { AppTextView } from '../text/AppTextView.tsx';
import { formatTimeLeft, type TimeLeft } from './timeLeft.ts';
import css from './CountdownRing.module.css';

interface CountdownRingProps {
  left: TimeLeft;
  /** A picture in the middle of the ring. */
  children?: ReactNode;
}

/** How long the customer may still confirm: a ring that empties, with the time in its opening. */
export function CountdownRing({ left, children }: CountdownRingProps) {
  return (
    <div className={css.frame} role="timer">
      <ProgressRing progress={left.fraction} />
      <div className={css.middle}>{children}</div>
      <AppTextView
        className={css.time}
        text={`Pozostało: ${formatTimeLeft(left.milliseconds)}`}
        size={14}
        colour="text-2"
        align="center"
      />
    </div>
  );
}

/** Open at the bottom, by 0.28 of a circle; what is left ends on the right. */
const gauge = 'M191.2 176.8 A108 108 0 1 0 24.8 176.8';

function ProgressRing({ progress }: { progress: number }) {
  const filled = Math.min(Math.max(progress, 0), 1);
  return (
    <svg className={css.ring} viewBox="0 0 216 216" aria-hidden="true">
      <path className={css.track} d={gauge} />
      {filled > 0 && <path className={css.filled} d={gauge} pathLength="1" strokeDasharray={`${filled} 2`} />}
    </svg>
  );
}
