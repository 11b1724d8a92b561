import { type KeyboardEvent, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { scrollBehavior } from '../motion.ts';
import { firstPage, itemOn, nearestPage, showPages } from './pages.ts';
import css from './Carousel.module.css';

interface CarouselProps {
  count: number;
  /** The item in the middle. */
  current: number;
  onChange: (index: number) => void;
  label: string;
  /** Where the pages at the side shrink to; without it they stay as they are. */
  effect?: 'top' | 'center' | 'bottom';
  className?: string;
  children: (index: number) => ReactNode;
}

/**
 * Pages side by side, one at a time. With three and more there is no last one: each page moves to the other end
 * while nobody sees it. A page is made when it first comes into view, and stays.
 */
export function Carousel(props: CarouselProps) {
  // With another number of pages each one has another place.
  return <Pages key={props.count} {...props} />;
}

function Pages(props: CarouselProps) {
  const { count, current, onChange, label, effect, className = '', children } = props;
  const scroller = useRef<HTMLElement>(null);
  /** The page that it moves to by itself; what it passes on the way nobody chose. */
  const goal = useRef<number | null>(null);
  const [page, setPage] = useState(() => firstPage(count) + current);
  const [seen, setSeen] = useState<ReadonlySet<number>>(() => new Set([current]));
  const pages = Array.from({ length: count }, (_, index) => nearestPage(index, page, count));
  const start = Math.min(...pages);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only where it begins
  useLayoutEffect(() => {
    const element = scroller.current!;
    element.scrollLeft = (firstPage(count) + current) * element.clientWidth;
  }, [count]);

  useEffect(() => {
    const element = scroller.current!;
    const middle = Math.round(element.scrollLeft / element.clientWidth);
    if (goal.current === null && itemOn(middle, count) === current) return;
    const target = nearestPage(current, middle, count);
    goal.current = target;
    element.scrollTo({ left: target * element.clientWidth, behavior: scrollBehavior() });
  }, [current, count]);

  function follow(): void {
    const element = scroller.current!;
    if (element.clientWidth === 0) return;
    const position = element.scrollLeft / element.clientWidth;
    if (effect) showPages(element, position);
    const visible = [Math.floor(position), Math.ceil(position)].map((at) => itemOn(at, count));
    if (visible.some((index) => !seen.has(index))) setSeen(new Set([...seen, ...visible]));
    const middle = Math.round(position);
    if (middle !== page) setPage(middle);
    if (goal.current !== null && Math.abs(goal.current - position) > 0.01) return;
    goal.current = null;
    if (itemOn(middle, count) !== current) onChange(itemOn(middle, count));
  }

  /** From here on the finger leads. */
  function grab(): void {
    goal.current = null;
  }

  function step(event: KeyboardEvent): void {
    const by = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    if (!by || event.target !== event.currentTarget) return;
    event.preventDefault();
    grab();
    const element = scroller.current!;
    element.scrollTo({ left: (page + by) * element.clientWidth, behavior: scrollBehavior() });
  }

  return (
    <section
      ref={scroller}
      className={`${css.carousel} ${className}`}
      aria-label={`${label}, ${current + 1} z ${count}`}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys move it
      tabIndex={0}
      onKeyDown={step}
      onPointerDown={grab}
      onWheel={grab}
      onScroll={follow}
    >
      <div className={css.space} style={{ width: `${start * 100}%` }} />
      {pages.map((at, index) => (
        <div
          // biome-ignore lint/suspicious/noArrayIndexKey: items have no other names here
          key={index}
          className={css.page}
          style={{ order: at, transformOrigin: effect }}
          data-page={at}
          inert={index !== current}
        >
          {seen.has(index) && children(index)}
        </div>
      ))}
    </section>
  );
}
