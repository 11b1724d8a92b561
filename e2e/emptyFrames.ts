import type { Page } from '@playwright/test';

/** Counts the frames from now on in which a page shows neither words nor that it waits. */
export async function countEmptyFrames(page: Page): Promise<() => Promise<number>> {
  const count = await page.evaluateHandle(() => {
    const opacity = (view: Element | null): number =>
      view ? Number(getComputedStyle(view).opacity) * opacity(view.parentElement) : 1;
    const isSeen = (view: Element) => opacity(view) > 0.3;
    const isFilled = (main: Element) =>
      main.textContent.trim() !== '' || [...main.querySelectorAll('[role=status][aria-label]')].some(isSeen);
    const frames = { empty: 0 };
    requestAnimationFrame(function look() {
      if (![...document.querySelectorAll('main')].some((main) => isSeen(main) && isFilled(main)))
        frames.empty++;
      requestAnimationFrame(look);
    });
    return frames;
  });
  return () => count.evaluate(({ empty }) => empty);
}
