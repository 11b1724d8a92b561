/** Milliseconds after which what stands still is at rest. What scrolls tells so with each frame. */
const pause = 150;
/** Pixels between two frames. What only crawls on looks at rest. */
const crawl = 2;
/** Milliseconds that a browser takes at most to make a click of a finger. */
const clickTime = 400;

interface Movement {
  place: number;
  at: number;
  /** When it last moved by more than `crawl`. */
  quickAt: number;
}

/**
 * A finger that only stops what the one before has flung presses nothing. The browser makes no click of it, but most
 * buttons do so themselves then; and where a list ends, the browser does not know either. What scrolls by itself does
 * not count: whoever taps there means it.
 */
export function ignoreStops(): void {
  const movements = new WeakMap<EventTarget, Movement>();
  let isFlung = false;
  /** Until this time each press comes from a finger that has only stopped what scrolled. */
  let stopEnds = 0;

  const isMoving = (place: Element | null): boolean =>
    place !== null &&
    (performance.now() - (movements.get(place)?.quickAt ?? 0) < pause || isMoving(place.parentElement));

  const note = ({ target }: Event) => {
    if (!(target instanceof Element)) return;
    const [place, at] = [target.scrollLeft + target.scrollTop, performance.now()];
    const last = movements.get(target) ?? { place, at, quickAt: 0 };
    const isQuick = at - last.at < pause && Math.abs(place - last.place) > crawl;
    movements.set(target, { place, at, quickAt: isQuick ? at : last.quickAt });
  };

  const judge = (event: Event) => {
    const { type, target } = event;
    if (type === 'pointerdown') {
      stopEnds = isFlung && isMoving(target as Element) ? Number.POSITIVE_INFINITY : 0;
      isFlung = false;
    }
    if (performance.now() > stopEnds) return;
    if (type === 'pointerup') stopEnds = performance.now() + clickTime;
    event.preventDefault();
    event.stopImmediatePropagation();
  };

  addEventListener('scroll', note, { capture: true, passive: true });
  for (const type of ['pointerdown', 'pointerup', 'click']) addEventListener(type, judge, true);
  // A finger that scrolls ends so.
  addEventListener('pointercancel', () => {
    isFlung = true;
    stopEnds = 0;
  });
}
