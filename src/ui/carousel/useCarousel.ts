import { type ReactElement, useState } from 'react';
import { firstPlace, nearestPlace, pageAt } from './places.ts';

/** The page in the middle, and how it came there. */
interface Middle {
  /** One of the many places on which the pages take turns. */
  place: number;
  key: string | null;
  count: number;
  /** The side from which the page slides in by itself: 1 is the right one, -1 the left one, 0 neither. */
  side: number;
  /** A finger has brought it. */
  isSwiped: boolean;
}

export interface CarouselState {
  pages: readonly ReactElement[];
  middle: Middle;
  /** The index of the page in the middle. */
  current: number;
  /** Goes one page on, or back. */
  step: (by: 1 | -1) => void;
  swipeTo: (place: number) => void;
}

/** Which of these pages a carousel shows. Each has a key, by which it is known when others come or go. */
export function useCarousel(pages: readonly ReactElement[]): CarouselState {
  const count = pages.length;
  const [middle, setMiddle] = useState(() => middleAt(firstPlace(count)));
  const { place } = middle;
  const current = pageAt(place, count);

  function middleAt(next: number, how = { side: 0, isSwiped: false }): Middle {
    return { place: next, key: pages[pageAt(next, count)]!.key, count, ...how };
  }

  // The page in the middle stays there. Only if it has gone itself, another one takes its place.
  if (middle.count !== count || middle.key !== pages[current]!.key) {
    const kept = pages.findIndex(({ key }) => key === middle.key);
    const next = kept < 0 ? Math.min(pageAt(place, middle.count), count - 1) : kept;
    setMiddle(middleAt(firstPlace(count) + next));
  }

  return {
    pages,
    middle,
    current,
    step(by) {
      const next = pageAt(place + by, count);
      const side = nearestPlace(next, place, count) - place;
      setMiddle(middleAt(firstPlace(count) + next, { side, isSwiped: false }));
    },
    swipeTo: (next) => setMiddle(middleAt(next, { side: 0, isSwiped: true })),
  };
}
