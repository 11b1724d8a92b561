import type { ReactElement, UIEvent } from 'react';
import { Carousel } from '../../ui/carousel/Carousel.tsx';
import { PageSteps } from '../../ui/carousel/PageSteps.tsx';
import { useCarousel } from '../../ui/carousel/useCarousel.ts';
import css from './ProductCarousel.module.css';

interface ProductCarouselProps {
  label: string;
  /** What one page is for. */
  noun: string;
  names: readonly (string | null)[];
  children: readonly ReactElement[];
}

/** Fills the rest of the screen with pages side by side, each of which scrolls by itself. */
export function ProductCarousel({ label, noun, names, children }: ProductCarouselProps) {
  const state = useCarousel(
    children.map((page) => (
      <div key={page.key} className={css.page} onScroll={markScrolled}>
        {page}
      </div>
    )),
  );
  return (
    <div className={css.place}>
      <div className={css.steps}>
        <PageSteps state={state} noun={noun} names={names} />
      </div>
      <Carousel className={css.carousel} label={label} state={state} />
    </div>
  );
}

/** What stays at the top then lies over the rest. */
function markScrolled({ currentTarget }: UIEvent<HTMLElement>): void {
  currentTarget.toggleAttribute('data-scrolled', currentTarget.scrollTop > 0);
}
