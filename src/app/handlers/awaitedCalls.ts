import type { RestRequest } from '../../api/restRequest.ts';
import { outerNavigator, screenNavigator } from '../../core/navigation/navigation.ts';
import { compareHeight, type Page } from '../../core/navigation/navigator.ts';
import { visiblePage } from '../../ui/dialogs/showDialog.ts';

/** Milliseconds after a press in which even a slow phone has asked for what was pressed. */
const askingTime = 5000;

/** What the customer pressed last, if he has not begun to type since. At first he has just opened the application. */
let press: { page?: Page; at: number } | null = { at: Number.POSITIVE_INFINITY };
/** The page that the customer was on when he caused a call. */
let callers = new WeakMap<RestRequest, Page>();

export function watchPresses(): void {
  watchWaysBack();
  const isCapturing = true;
  addEventListener('click', () => (press = { page: visiblePage(), at: performance.now() }), isCapturing);
  addEventListener('beforeinput', () => (press = null), isCapturing);
}

/** Whoever goes back, in whichever way, has ended what he had pressed. */
function watchWaysBack(): void {
  let open: readonly Page[] = [];
  let seen: Page | undefined;
  screenNavigator.changes.subscribe(() => {
    const page = visiblePage();
    if (page && page !== seen && open.includes(page)) {
      press = null;
      callers = new WeakMap();
    }
    open = [...screenNavigator.pages, ...outerNavigator.pages];
    seen = page;
  });
}

/**
 * A call is the customer's own when it sends something, or reads what he has just pressed, on that page or on one that
 * has opened over it. All else a page asks for by itself: while he types, when he comes back, after a change at the bank.
 */
function isOwn({ method, quiet }: RestRequest, page: Page): boolean {
  if (quiet || !screenNavigator.isOnTop(page)) return false;
  if (method !== 'get') return true;
  const isFresh = press !== null && performance.now() - press.at < askingTime;
  return isFresh && (!press?.page || compareHeight(press.page, page) <= 0);
}

/** Notes for each call that goes out whether the customer has caused it, and on which page. */
export function noteCaller(request: RestRequest): void {
  const { top } = screenNavigator;
  if (top && isOwn(request, top)) callers.set(request, top);
}

/** The page on which the customer waits for this call. */
export function callerOf(request: RestRequest): Page | null {
  const page = callers.get(request);
  return page && screenNavigator.isOnTop(page) ? page : null;
}
