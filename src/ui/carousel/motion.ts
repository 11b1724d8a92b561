import { wantsLessMotion } from '../motion.ts';

const easeOut = (x: number) => 1 - (1 - x) ** 2;

/** Pages away from the middle are smaller, fainter and pushed outwards. */
function lookAside(away: number) {
  const distance = Math.abs(away);
  const shift = 31 * Math.exp(-((distance - 0.5) ** 2) / 0.055) * Math.sign(away);
  return {
    transform: `translateX(${shift}px) scale(${easeOut(Math.max(1 - 0.38 * distance, 0))})`,
    opacity: String(easeOut(Math.max(1 - 0.76 * distance, 0))),
  };
}

const pagesOf = (carousel: Element) =>
  [...carousel.querySelectorAll<HTMLElement>(':scope > [data-place]')].map((page) => ({
    page,
    place: Number(page.dataset.place),
  }));

/** Draws the pages as a finger moves them. */
export function drawAside(carousel: Element, position: number): void {
  for (const { page, place } of pagesOf(carousel)) Object.assign(page.style, lookAside(place - position));
}

/** How much of the way is left. */
const wayLeft = Array.from({ length: 11 }, (_, step) => 1 - step / 10);

/**
 * The page in the middle comes from its side and pushes out the one before it. All of this is only drawn: the carousel
 * stands already, so no busy phone and no quick tap can stop it halfway.
 */
export function slideIn(carousel: Element, middle: { place: number; side: number }, shrinks: boolean): void {
  const { side } = middle;
  if (side === 0 || wantsLessMotion()) return;
  for (const { page, place } of pagesOf(carousel)) {
    const away = place - middle.place;
    if (away !== 0 && away !== -side) continue;
    page.animate(
      wayLeft.map((left) => ({
        translate: `${(place + left * side) * 100}%`,
        ...(shrinks && lookAside(away + left * side)),
      })),
      { duration: shrinks ? 800 : 300, easing: 'cubic-bezier(0.4, 0, 0.2, 1)' },
    );
  }
}
