import { type ReactNode, type UIEvent, useState } from 'react';
import { Carousel } from '../../ui/carousel/Carousel.tsx';
import { PageSteps } from '../../ui/carousel/PageSteps.tsx';
import css from './ProductCarousel.module.css';

interface ProductCarouselProps {
  label: string;
  /** What one page is for. */
  noun: string;
  count: number;
  children: (index: number) => ReactNode;
}

/** Fills the rest of the screen with pages side by side, each of which scrolls by itself. */
export function ProductCarousel({ label, noun, count, children }: ProductCarouselProps) {
  const [chosen, setCurrent] = useState(0);
  // There may be fewer pages by now.
  const current = Math.min(chosen, count - 1);
  return (
    <div className={css.place}>
      <div className={css.steps}>
        <PageSteps count={count} current={current} onChange={setCurrent} noun={noun} />
      </div>
      <Carousel className={css.carousel} label={label} count={count} current={current} onChange={setCurrent}>
        {(index) => (
          <div className={css.page} onScroll={markScrolled}>
            {children(index)}
          </div>
        )}
      </Carousel>
    </div>
  );
}

/** What stays at the top then lies over the rest. */
function markScrolled({ currentTarget }: UIEvent<HTMLElement>): void {
  currentTarget.toggleAttribute('data-scrolled', currentTarget.scrollTop > 0);
}
