import { type PointerEvent, useRef } from 'react';

/** Pixels per millisecond of a finger that throws the panel down. */
const throwSpeed = 0.5;

/** Moves a panel down with the finger; below a quarter of its height, or thrown, it closes. */
export function usePull(panel: { readonly current: HTMLElement | null }, close: () => void) {
  const start = useRef<{ y: number; time: number } | null>(null);

  function release({ type, clientY, timeStamp }: PointerEvent): void {
    if (!start.current || !panel.current) return;
    const distance = clientY - start.current.y;
    const speed = distance / (timeStamp - start.current.time);
    start.current = null;
    panel.current.style.translate = panel.current.style.transition = '';
    const isFar = distance > panel.current.offsetHeight / 4 || (distance > 40 && speed > throwSpeed);
    if (type === 'pointerup' && isFar) close();
  }

  // The pull hears each event before the panel's buttons do, which keep theirs to themselves.
  return {
    onPointerDownCapture({ clientY, timeStamp }: PointerEvent) {
      start.current = { y: clientY, time: timeStamp };
    },
    onPointerMoveCapture({ currentTarget, pointerId, clientY }: PointerEvent) {
      if (!start.current || !panel.current) return;
      const distance = clientY - start.current.y;
      if (distance > 4) currentTarget.setPointerCapture(pointerId);
      panel.current.style.translate = `0 ${Math.max(distance, 0)}px`;
      panel.current.style.transition = 'none';
    },
    onPointerUpCapture: release,
    onPointerCancelCapture: release,
  };
}
