/** How far beyond the edges of its scroller something counts as near, in pixels. */
const margin = 800;

/** The element that scrolls what is in it. */
export function scrollerOf(element: Element): Element | null {
  for (let parent = element.parentElement; parent; parent = parent.parentElement)
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent;
  return null;
}

/** Whether any of it shows in what scrolls it. */
export function isInSight(element: Element): boolean {
  const { top, bottom } = element.getBoundingClientRect();
  const sight = scrollerOf(element)?.getBoundingClientRect();
  return bottom > (sight?.top ?? 0) && top < (sight?.bottom ?? innerHeight);
}

/** Tells which parts of a list are near the screen. One observer serves them all. */
export class Nearness {
  private readonly listeners = new WeakMap<Element, (isNear: boolean) => void>();
  private observer: IntersectionObserver | null = null;

  watch(element: Element, listener: (isNear: boolean) => void): () => void {
    this.observer ??= new IntersectionObserver(
      (entries) => {
        for (const { target, isIntersecting } of entries) this.listeners.get(target)?.(isIntersecting);
      },
      { root: scrollerOf(element), rootMargin: `${margin}px 0px` },
    );
    this.listeners.set(element, listener);
    this.observer.observe(element);
    return () => this.observer?.unobserve(element);
  }

  disconnect(): void {
    this.observer?.disconnect();
    this.observer = null;
  }
}
