import { type ReactNode, type TouchEvent, useRef, useState } from 'react';
import { delay } from '../../core/timing.ts';
import { AppProgressIndicator } from '../states/AppProgressIndicator.tsx';
import { scrollerOf } from './nearness.ts';
import css from './PullToRefresh.module.css';

/** So far the content has to come down, in pixels; the finger moves twice as far. */
const farEnough = 56;
/** So many milliseconds does it show at least that it asks the bank: a mark that only lights up says nothing. */
const leastTime = 500;

interface PullToRefreshProps {
  onRefresh: () => Promise<unknown>;
  children: ReactNode;
}

/** Loads anew what it holds when the customer pulls it down from its top. */
export function PullToRefresh({ onRefresh, children }: PullToRefreshProps) {
  const content = useRef<HTMLDivElement>(null);
  const start = useRef<{ x: number; y: number } | null>(null);
  const pulled = useRef(0);
  const [isBusy, setBusy] = useState(false);
  /** Whether the mark can be seen under the content. */
  const [isOpen, setOpen] = useState(false);

  function move(distance: number): void {
    pulled.current = distance;
    if (distance > 0) setOpen(true);
    content.current!.style.translate = distance > 0 ? `0 ${distance}px` : '';
  }

  function begin({ currentTarget, touches }: TouchEvent): void {
    const touch = touches[0];
    const isAtTop = (scrollerOf(currentTarget)?.scrollTop ?? 0) <= 0;
    start.current = touch && isAtTop && !isBusy ? { x: touch.clientX, y: touch.clientY } : null;
  }

  function pull({ touches }: TouchEvent): void {
    const touch = touches[0];
    if (!start.current || !touch) return;
    const down = touch.clientY - start.current.y;
    const aside = Math.abs(touch.clientX - start.current.x);
    if (pulled.current === 0 && aside > Math.abs(down)) start.current = null;
    else move(Math.min(Math.max(down / 2, 0), farEnough * 1.5));
  }

  async function release({ type }: TouchEvent): Promise<void> {
    if (!start.current) return;
    start.current = null;
    const isWanted = type === 'touchend' && pulled.current >= farEnough;
    move(isWanted ? farEnough : 0);
    if (!isWanted) return;
    setBusy(true);
    try {
      await Promise.all([onRefresh(), delay(leastTime)]);
    } finally {
      setBusy(false);
      if (content.current) move(0);
    }
  }

  return (
    <div
      className={css.place}
      onTouchStart={begin}
      onTouchMove={pull}
      onTouchEnd={(event) => void release(event)}
      onTouchCancel={(event) => void release(event)}
    >
      {isOpen && (
        <div className={css.mark} aria-hidden={!isBusy}>
          <AppProgressIndicator label="Odświeżanie" />
        </div>
      )}
      <div ref={content} className={css.content} onTransitionEnd={() => setOpen(pulled.current > 0)}>
        {children}
      </div>
    </div>
  );
}
