import { type KeyboardEvent, memo, useLayoutEffect, useRef, useState } from 'react';
import { drawAside, slideIn } from './motion.ts';
import { nearestPlace, pageAt, placesFor } from './places.ts';
import type { CarouselState } from './useCarousel.ts';
import { SeenContext } from './WhenSeen.tsx';
import css from './Carousel.module.css';

interface CarouselProps {
  state: CarouselState;
  label: string;
  /** Whether the pages at the side are smaller and fainter. */
  shrinks?: boolean;
  className?: string;
}

/**
 * Pages side by side, one at a time. With three and more there is no last one. What scrolls is a long row of empty
 * places, and the pages are only drawn over it: none that changes or takes another place disturbs the scrolling.
 */
export function Carousel({ state, label, shrinks = false, className = '' }: CarouselProps) {
  const { pages, middle, current, step, swipeTo } = state;
  const count = pages.length;
  const scroller = useRef<HTMLElement>(null);
  /** The page that a finger has pulled into sight beside the current one. */
  const [aside, setAside] = useState<number | null>(null);

  useLayoutEffect(() => {
    if (middle.isSwiped) return;
    const element = scroller.current!;
    element.scrollLeft = middle.place * placeWidth(element);
    slideIn(element, middle, shrinks);
  }, [middle, shrinks]);

  function follow(): void {
    const element = scroller.current!;
    const position = element.scrollLeft / placeWidth(element);
    const place = Math.round(position);
    if (place !== middle.place) swipeTo(place);
    if (Math.abs(position - place) > 0.01) setAside(pageAt(place + Math.sign(position - place), count));
    if (shrinks) drawAside(element, position);
  }

  function turn(event: KeyboardEvent): void {
    if (event.target !== event.currentTarget) return;
    if (event.key === 'ArrowLeft') step(-1);
    else if (event.key === 'ArrowRight') step(1);
    else return;
    event.preventDefault();
  }

  return (
    <section
      ref={scroller}
      className={`${css.carousel} ${className}`}
      aria-label={`${label}, ${current + 1} z ${count}`}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move it
      tabIndex={0}
      onKeyDown={turn}
      onScroll={follow}
    >
      <Places count={placesFor(count)} />
      {pages.map((page, index) => {
        const place = nearestPlace(index, middle.place, count);
        return (
          <div
            key={page.key}
            className={css.page}
            style={{ translate: `${place * 100}%` }}
            data-place={place}
            inert={index !== current}
          >
            <SeenContext value={index === current || index === aside}>{page}</SeenContext>
          </div>
        );
      })}
    </section>
  );
}

const Places = memo(function Places({ count }: { count: number }) {
  return (
    <div className={css.places}>
      {Array.from({ length: count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
        <div key={place} className={css.place} />
      ))}
    </div>
  );
});

const placeWidth = (scroller: Element) => scroller.firstElementChild!.getBoundingClientRect().width;
