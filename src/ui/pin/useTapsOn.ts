import { type RefObject, useEffect } from 'react';

/** Milliseconds and pixels between two taps of a finger that only goes on. Who types a digit looks for its key first. */
const tapsOn = { within: 500, around: 20 };

/** Keeps away from the panel whoever still taps on the spot of the button that opened it: that would begin a wrong PIN. */
export function useTapsOn(panel: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    let last: PointerEvent | null = null;
    const judge = (event: PointerEvent) => {
      const goesOn =
        last !== null &&
        event.timeStamp - last.timeStamp < tapsOn.within &&
        Math.hypot(event.x - last.x, event.y - last.y) < tapsOn.around;
      const isInside = panel.current!.contains(event.target as Node);
      if (isInside && goesOn) event.stopPropagation();
      last = isInside && !goesOn ? null : event;
    };
    addEventListener('pointerdown', judge, true);
    return () => removeEventListener('pointerdown', judge, true);
  }, [panel]);
}
