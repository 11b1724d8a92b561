/** Runs when the page has nothing else to do. Web views that cannot tell that run it at once. */
export function whenIdle(run: (deadline?: IdleDeadline) => void): void {
  if (typeof requestIdleCallback === 'function') requestIdleCallback(run);
  else run();
}
