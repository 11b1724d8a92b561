import { type RefObject, useEffect } from 'react';
import { isVirtual } from '../buttons/refuseHaste.ts';

/** Milliseconds and pixels between two taps of a finger that only goes on. Who types a digit looks for its key first. */
const tapsOn = { within: 500, around: 20 };

/** Keeps away from the panel whoever still taps on the spot of the button that opened it: that would begin a wrong PIN. */
export function useTapsOn(panel: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    let last: PointerEvent | null = null;
    let isKeptAway = false;
    const judge = (event: PointerEvent) => {
      isKeptAway = false;
      if (isVirtual(event)) return;
      const goesOn =
        last !== null &&
        event.timeStamp - last.timeStamp < tapsOn.within &&
        Math.hypot(event.x - last.x, event.y - last.y) < tapsOn.around;
      // The panel may just have gone.
      const isInside = panel.current?.contains(event.target as Node) === true;
      isKeptAway = isInside && goesOn;
      if (isKeptAway) event.stopPropagation();
      last = isInside && !goesOn ? null : event;
    };
    // A key that has seen no finger takes the click for one of a screen reader.
    const judgeClick = (event: MouseEvent) => {
      if (isKeptAway) event.stopPropagation();
      isKeptAway = false;
    };
    addEventListener('pointerdown', judge, true);
    addEventListener('click', judgeClick, true);
    return () => {
      removeEventListener('pointerdown', judge, true);
      removeEventListener('click', judgeClick, true);
    };
  }, [panel]);
}
