import { type PointerEvent, type ReactNode, useRef } from 'react';
import { useBackKey } from '../../core/navigation/backKey.ts';
import surface from '../../ui/layout/raised.module.css';
import css from './SlidingPanel.module.css';

interface SlidingPanelProps {
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
  /** Always in sight, at the lower or the upper edge. */
  head: ReactNode;
  /** What a tap on the head does, while the panel is closed and while it is open. */
  actions: readonly [open: string, close: string];
  children: ReactNode;
}

/** Pixels after which a finger no longer taps, but pulls. */
const slack = 6;
/** Pixels per millisecond at which the panel follows the throw, however short it was. */
const throwSpeed = 0.4;

/** Lies over the lower edge of what it stands in, and covers all of it when it is pulled up. */
export function SlidingPanel({ isOpen, onOpenChange, head, actions, children }: SlidingPanelProps) {
  const panel = useRef<HTMLElement>(null);
  const start = useRef<{ y: number; time: number } | null>(null);
  const isPulled = useRef(false);
  useBackKey(() => {
    onOpenChange(false);
    return true;
  }, isOpen);

  function press({ clientY: y, timeStamp: time }: PointerEvent): void {
    start.current = { y, time };
    isPulled.current = false;
  }

  function follow({ currentTarget, pointerId, clientY }: PointerEvent): void {
    if (!start.current) return;
    const way = clientY - start.current.y;
    if (!isPulled.current) {
      if (Math.abs(way) < slack) return;
      isPulled.current = true;
      currentTarget.setPointerCapture(pointerId);
      panel.current!.dataset.pulled = '';
    }
    panel.current!.style.setProperty('--open', String(opennessAfter(way)));
  }

  function opennessAfter(way: number): number {
    const { offsetHeight, firstElementChild } = panel.current!;
    const room = offsetHeight - (firstElementChild as HTMLElement).offsetHeight;
    return Math.min(Math.max((isOpen ? 1 : 0) - way / room, 0), 1);
  }

  function release({ type, clientY, timeStamp }: PointerEvent): void {
    const { current: from } = start;
    start.current = null;
    if (!from || !isPulled.current) return;
    delete panel.current!.dataset.pulled;
    panel.current!.style.removeProperty('--open');
    if (type === 'pointercancel') return;
    const way = clientY - from.y;
    const isThrown = Math.abs(way / (timeStamp - from.time)) > throwSpeed;
    const isFar = Math.abs(opennessAfter(way) - opennessAfter(0)) > 0.25;
    if (isThrown || isFar) onOpenChange(way < 0);
  }

  return (
    <section ref={panel} className={css.panel} data-open={isOpen || undefined}>
      <button
        type="button"
        className={`${surface.raised} ${css.head}`}
        aria-expanded={isOpen}
        onPointerDown={press}
        onPointerMove={follow}
        onPointerUp={release}
        onPointerCancel={release}
        // A pull ends with a click, too; one that a key makes has no `detail`.
        onClick={({ detail }) => (detail > 0 && isPulled.current) || onOpenChange(!isOpen)}
      >
        {head}
        <span className={css.action}>
          {actions.map((action, index) => (
            <span key={action} aria-hidden={isOpen !== (index === 1)}>
              {action}
            </span>
          ))}
        </span>
      </button>
      <div className={css.content} inert={!isOpen}>
        {children}
      </div>
    </section>
  );
}
