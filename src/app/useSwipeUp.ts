import { type PointerEvent, useRef } from 'react';

/** So far has a finger to push before the view goes. */
const farEnough = 24;

/** Moves a view up with the finger and, when it was pushed far enough, lets it go. */
export function useSwipeUp(onSwipe: () => void) {
  const start = useRef<number | null>(null);

  function release({ type, currentTarget, clientY }: PointerEvent<HTMLElement>): void {
    if (start.current === null) return;
    const distance = start.current - clientY;
    start.current = null;
    currentTarget.style.translate = currentTarget.style.transition = '';
    if (type === 'pointerup' && distance > farEnough) onSwipe();
  }

  return {
    onPointerDown({ currentTarget, pointerId, clientY }: PointerEvent<HTMLElement>) {
      start.current = clientY;
      currentTarget.setPointerCapture(pointerId);
    },
    onPointerMove({ currentTarget, clientY }: PointerEvent<HTMLElement>) {
      if (start.current === null) return;
      currentTarget.style.translate = `0 ${Math.min(clientY - start.current, 0)}px`;
      currentTarget.style.transition = 'none';
    },
    onPointerUp: release,
    onPointerCancel: release,
  };
}
