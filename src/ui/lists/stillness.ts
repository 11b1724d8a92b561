/** A scroll tells of itself with each frame; a tap has done its work by then, too. */
const pause = 150;

let fingers = 0;
let lastMove = Number.NEGATIVE_INFINITY;

function noteMove(): void {
  lastMove = performance.now();
}

function noteFingers({ type, touches, target }: TouchEvent): void {
  fingers = touches.length;
  noteMove();
  if (type !== 'touchstart') return;
  // The element on which the finger came down hears it leave, also when that element has gone from the page meanwhile.
  for (const end of ['touchend', 'touchcancel'] as const)
    (target as HTMLElement).addEventListener(end, noteFingers, { passive: true });
}

const options = { capture: true, passive: true };
// Tests of a list's state run without a page.
if ('document' in globalThis) {
  addEventListener('scroll', noteMove, options);
  addEventListener('touchstart', noteFingers, options);
}

/** Whether no finger is on the screen and nothing scrolls. */
export const isStill = () => fingers === 0 && performance.now() - lastMove > pause;

export function whenStill(act: () => void): () => void {
  const timer = setInterval(() => {
    if (!isStill()) return;
    clearInterval(timer);
    act();
  }, 50);
  return () => clearInterval(timer);
}
