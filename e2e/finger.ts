import { test as base, type CDPSession, type Locator, type Page } from '@playwright/test';

/** Whoever has the page in front of her presses with a finger: each `click()` is a tap. Without `hasTouch` she has a mouse. */
export const test = base.extend({
  page: async ({ page, hasTouch }, use) => {
    if (hasTouch) giveFingers(page);
    await use(page);
  },
});

/** Half a fingertip, in pixels. For a browser it is also on what lies beside the point. */
const radius = 10;

export interface Point {
  x: number;
  y: number;
  /** Tells several fingers apart. */
  id?: number;
}

const screens = new WeakMap<Page, Promise<CDPSession>>();

/** What fingers do on the screen, at which time in seconds. None is left there after a "touchEnd" without points. */
export async function touch(
  page: Page,
  type: 'touchStart' | 'touchMove' | 'touchEnd',
  points: Point[] = [],
  timestamp?: number,
): Promise<void> {
  if (!screens.has(page)) screens.set(page, page.context().newCDPSession(page));
  const screen = await screens.get(page)!;
  const touchPoints = points.map((point) => ({ ...point, radiusX: radius, radiusY: radius }));
  await screen.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp });
}

export async function tapAt(page: Page, point: Point): Promise<void> {
  await Promise.all([touch(page, 'touchStart', [point]), touch(page, 'touchEnd')]);
}

/** Within an eighth of a second, however busy the machine is: what the finger moves goes on by itself for a while. */
export async function swipe(page: Page, from: Point, to: Point): Promise<void> {
  let time = Date.now() / 1000;
  const next = () => (time += 0.016);
  const at = (part: number) => [{ x: from.x + part * (to.x - from.x), y: from.y + part * (to.y - from.y) }];
  await touch(page, 'touchStart', [from], next());
  for (let step = 1; step <= 8; step++) await touch(page, 'touchMove', at(step / 8), next());
  await touch(page, 'touchEnd', [], next());
}

type Options = NonNullable<Parameters<Locator['click']>[0]>;

/** Where Playwright itself presses: in the middle of what can be seen of the first line, or at a place inside. */
export const pointOn = (locator: Locator, place?: Options['position']): Promise<Point> =>
  locator.evaluate((element, inside) => {
    const { left, top } = element.getBoundingClientRect();
    if (inside) return { x: left + element.clientLeft + inside.x, y: top + element.clientTop + inside.y };
    for (const line of element.getClientRects()) {
      const [west, east] = [Math.max(line.left, 0), Math.min(line.right, innerWidth)];
      const [north, south] = [Math.max(line.top, 0), Math.min(line.bottom, innerHeight)];
      if (east > west && south > north) return { x: (west + east) / 2, y: (north + south) / 2 };
    }
    throw new Error('No finger can reach it.');
  }, place);

/** Playwright would scroll to what is still sliding into sight, and so bring home to another product. */
const atRest = (element: Element) =>
  Promise.allSettled(
    document
      .getAnimations()
      // Some follow the scrolling, not the time, and never end.
      .filter(({ timeline }) => timeline === document.timeline)
      .filter(({ effect }) => effect instanceof KeyframeEffect && effect.target?.contains(element))
      .map(({ finished }) => finished),
  );

const withFingers = new WeakSet<Page>();

export function giveFingers(page: Page): void {
  withFingers.add(page);
  const locators: Locator = Object.getPrototypeOf(page.locator('html'));
  const { click, dblclick } = locators;
  if (click.name === 'tap') return;

  async function press(locator: Locator, times: number, options: Options = {}): Promise<void> {
    await locator.evaluate(atRest, undefined, options);
    let point: Point | null = null;
    // What could be pressed a moment ago may have given way to another one, as a camera's picture does to its error.
    while (!point) {
      // Waits until it can be pressed. With a finger, the browser would count the trial as the first of two taps.
      await click.call(locator, { ...options, trial: true });
      if (options.trial) return;
      point = await pointOn(locator, options.position).catch(() => null);
    }
    for (let time = 0; time < times; time++) await tapAt(locator.page(), point);
  }

  locators.click = function tap(this: Locator, options) {
    return withFingers.has(this.page()) ? press(this, 1, options) : click.call(this, options);
  };
  locators.dblclick = function (this: Locator, options) {
    return withFingers.has(this.page()) ? press(this, 2, options) : dblclick.call(this, options);
  };
}
