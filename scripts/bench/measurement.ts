/** One figure of a benchmark. Ratios compare two things of the same run, so that they hold on any machine. */
export interface Measurement {
  name: string;
  value: number;
  unit: '×' | 'ms' | 'kB';
  /** The most that it should be. */
  aim: number;
}

/** The middle one of several times, in milliseconds; what `between` does before each of them does not count. */
export async function timeOf(run: () => unknown, { repeats = 9, between = () => {} } = {}): Promise<number> {
  const times: number[] = [];
  for (let i = 0; i < repeats; i++) {
    await between();
    const start = performance.now();
    await run();
    times.push(performance.now() - start);
  }
  return middleOf(times);
}

export const middleOf = (times: readonly number[]): number =>
  times.toSorted((a, b) => a - b)[times.length >> 1]!;

/** The longest time for which the page could neither draw nor answer a tap while `run` was at work. */
export async function longestHold(run: () => Promise<unknown>): Promise<number> {
  let longest = 0;
  let last = performance.now();
  const tick = () => {
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
    next = setImmediate(tick);
  };
  let next = setImmediate(tick);
  await run();
  clearImmediate(next);
  return Math.max(longest, performance.now() - last);
}
