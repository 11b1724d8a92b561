/** More pages to either side than anybody swipes. */
const room = 1000;

const isEndless = (count: number) => count >= 3;

/** The page on which a carousel shows its first item. */
export const firstPage = (count: number): number => (isEndless(count) ? room - (room % count) : 0);

export const itemOn = (page: number, count: number): number => ((page % count) + count) % count;

/** The page of an item that is nearest to a position. Together they leave no gap. */
export function nearestPage(index: number, position: number, count: number): number {
  if (!isEndless(count)) return index;
  return index + Math.round((position - index) / count) * count;
}

const easeOut = (x: number) => 1 - (1 - x) ** 2;

/** Pages away from the middle are smaller, fainter and pushed outwards. */
export function showPages(carousel: HTMLElement, position: number): void {
  for (const page of carousel.querySelectorAll<HTMLElement>(':scope > [data-page]')) {
    const away = position - Number(page.dataset.page);
    const distance = Math.abs(away);
    const shift = -31 * Math.exp(-((distance - 0.5) ** 2) / 0.055) * Math.sign(away);
    page.style.transform = `translateX(${shift}px) scale(${easeOut(Math.max(1 - 0.38 * distance, 0))})`;
    page.style.opacity = String(easeOut(Math.max(1 - 0.76 * distance, 0)));
  }
}
