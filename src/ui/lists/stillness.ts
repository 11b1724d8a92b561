/** A scroll tells of itself with each frame; a tap has done its work by then, too. */
const pause = 150;

let fingers = 0;
let lastMove = Number.NEGATIVE_INFINITY;

function noteMove(): void {
  lastMove = performance.now();
}

function noteFingers({ touches }: TouchEvent): void {
  fingers = touches.length;
  noteMove();
}

const options = { capture: true, passive: true };
// Tests of what a list does have no page.
if ('document' in globalThis) {
  addEventListener('scroll', noteMove, options);
  for (const type of ['touchstart', 'touchend', 'touchcancel'] as const)
    addEventListener(type, noteFingers, options);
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
