import { Suspense, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { appContext } from '../core/appContext.ts';
import { useStream } from '../core/bloc/hooks.ts';
import { afterFrame, useFrameLater } from '../core/frameLater.ts';
import { whenIdle } from '../core/idle.ts';
import { appLogger } from '../core/log.ts';
import { useBackKey } from '../core/navigation/backKey.ts';
import { noteUse } from '../core/navigation/navigation.ts';
import { compareHeight, type Navigator, type Page, type Pages } from '../core/navigation/navigator.ts';
import { PageContext, pageHandle, titleOf } from '../core/navigation/page.ts';
import { openOverlays } from '../ui/dialogs/showDialog.ts';
import { arrivalTime } from '../ui/motion.ts';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import css from './NavigatorView.module.css';

/** Draws a navigator's pages. Covered ones stay as they are, out of sight and out of reach. */
export function NavigatorView({ navigator }: { navigator: Navigator }) {
  const pages = useStream(navigator.pageStream, navigator.pages);
  const drawn = useDeparting(pages);
  return (
    <div className={css.navigator}>
      {drawn.map((page) => (
        <PageView
          key={page.id}
          navigator={navigator}
          page={page}
          place={placeOf(page, pages)}
          alone={drawn.length === 1}
        />
      ))}
    </div>
  );
}

type Place = 'top' | 'covered' | 'leaving';

function placeOf(page: Page, pages: Pages): Place {
  const top = pages.at(-1);
  if (page === top) return 'top';
  // A page that has gone from under a newer one is covered by it until it disappears.
  return pages.includes(page) || !top || compareHeight(page, top) < 0 ? 'covered' : 'leaving';
}

/** The pages with those that have just gone, until the movement has ended. Those of a session go with it at once. */
function useDeparting(pages: Pages): Pages {
  const { loggedIn } = appContext();
  const previous = useRef({ pages, loggedIn });
  const [departing, setDeparting] = useState<Pages>([]);
  if (previous.current.pages !== pages) {
    const before = previous.current;
    const gone = before.pages.filter((page) => !pages.includes(page));
    previous.current = { pages, loggedIn };
    if (before.loggedIn && !loggedIn) setDeparting([]);
    else if (gone.length > 0) setDeparting([...departing.filter((page) => !pages.includes(page)), ...gone]);
  }
  useEffect(() => {
    if (departing.length === 0) return;
    const timer = setTimeout(() => setDeparting([]), arrivalTime);
    return () => clearTimeout(timer);
  }, [departing]);
  return useMemo(() => [...pages, ...departing].toSorted(compareHeight), [pages, departing]);
}

/**
 * Closes a covered page to keys. For the browser that is as much work as to draw all of the page anew, so it waits until
 * the one above has come, and opens the page again only after it has been seen.
 */
function useClosed(place: Place): boolean {
  const [isClosed, setClosed] = useState(false);
  useEffect(() => {
    if (place === 'top') return afterFrame(() => setClosed(false));
    let isWanted = true;
    const close = () => isWanted && setClosed(true);
    const timer = setTimeout(() => whenIdle(close), 2 * arrivalTime);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [place]);
  return isClosed || place === 'leaving';
}

/** Whether another page lies over this one, or over all pages here. */
const isUnderAnother = (page: HTMLElement) => page.closest(`.${css.covered}`) !== null;

/** Whether the element can no longer have the focus. */
const isLost = (element: Element) => !element.isConnected || element.matches(':disabled, [inert], [inert] *');

/** Where the customer was on each page. */
const lastFocused = new WeakMap<Element, HTMLElement>();

/**
 * The page itself, or the screen in sight on the first page, which holds all screens. A message may have lain over that
 * screen when it came.
 */
const shownIn = (page: HTMLElement) =>
  page.querySelector<HTMLElement>(`.${css.page}:not(.${css.covered})`) ?? page;

interface PageViewProps {
  navigator: Navigator;
  page: Page;
  place: Place;
  alone: boolean;
}

function PageView({ navigator, page, place, alone }: PageViewProps) {
  const [slidesIn] = useState(!alone);
  const handle = useMemo(() => pageHandle(navigator, page), [navigator, page]);
  const root = useRef<HTMLDivElement>(null);
  // The page begins to slide in before it is drawn.
  const isDrawn = useFrameLater(true, alone);
  // Whoever goes back before there is anything to see means the page before.
  useBackKey(() => true, !isDrawn);
  const isClosed = useClosed(place);
  const isInUse = isDrawn && place === 'top' && !isClosed;
  // No key may go to the page below any more, although nothing stands on this one yet.
  useLayoutEffect(() => {
    if (!isDrawn && !isUnderAnother(root.current!)) root.current!.focus({ preventScroll: true });
  }, [isDrawn]);
  useEffect(() => {
    if (!isInUse) return;
    // Focus follows the customer, so that the keyboard and a screen reader start on the new page, with its title,
    // and go on where they were on one that he comes back to.
    const takeFocus = (orElse?: HTMLElement) => {
      const focused = document.activeElement;
      // This page may have gone a frame ago.
      if (!root.current || isUnderAnother(root.current)) return;
      if (focused !== root.current && root.current.contains(focused)) return;
      const shown = shownIn(root.current);
      const last = lastFocused.get(shown);
      const target = last && !isLost(last) ? last : (titleOf(shown) ?? orElse);
      target?.focus({ preventScroll: true });
    };
    const own = root.current!;
    takeFocus(own);
    const hasLost = () => {
      const last = lastFocused.get(shownIn(own));
      return last !== undefined && isLost(last);
    };
    const isNowhere = () => document.activeElement === document.body;
    // What he has just pressed may go, close or rest, and the browser then forgets where he was. Mostly a moment later
    // he is on the next page, or where he was.
    let isAstray = false;
    let timer: ReturnType<typeof setTimeout>;
    // A dialog that was covered for a while no longer knows where the focus was before it. Nor can it give it back while
    // the page rests for what he chose there.
    const subscription = openOverlays.subscribe(() => {
      if (isNowhere()) takeFocus();
      isAstray = isNowhere();
    });
    const observer = new MutationObserver(() => {
      // When the focused element becomes inert, the browser forgets the focus only with the next frame.
      isAstray = isLost(document.activeElement!) || (isNowhere() && (isAstray || hasLost()));
      // The time begins anew: what the customer has pressed meanwhile may also lead somewhere.
      clearTimeout(timer);
      if (isAstray) timer = setTimeout(() => isNowhere() && takeFocus(), arrivalTime);
    });
    observer.observe(own, {
      subtree: true,
      childList: true,
      attributeFilter: ['disabled', 'inert'],
    });
    return () => {
      clearTimeout(timer);
      subscription.unsubscribe();
      observer.disconnect();
    };
  }, [isInUse]);
  return (
    <div
      ref={root}
      className={[css.page, css[place], slidesIn && css.arriving].filter(Boolean).join(' ')}
      inert={isClosed}
      aria-hidden={place === 'covered' || undefined}
      tabIndex={-1}
      onPointerDownCapture={() => noteUse(page)}
      onKeyDownCapture={() => noteUse(page)}
      onFocus={({ target, currentTarget, relatedTarget: before }) => {
        // React also tells of menus that the page has opened elsewhere. They give the focus back themselves.
        if (target !== currentTarget && currentTarget.contains(target))
          lastFocused.set(currentTarget, target);
        // A page that is covered cannot take the focus from the page that lies over it.
        if (place === 'covered' && before instanceof HTMLElement && !isUnderAnother(before))
          before.focus({ preventScroll: true });
      }}
      onBlur={({ target, currentTarget, relatedTarget }) => {
        // Who has closed the phone's keyboard does not want it back.
        if (!relatedTarget && target.matches(':read-write')) lastFocused.delete(currentTarget);
      }}
    >
      <PageContext value={handle}>
        <ErrorBoundary onError={(error) => appLogger().severe('Unable to draw the page.', error)}>
          <Suspense>{isDrawn ? page.element : <div className={css.blank} />}</Suspense>
        </ErrorBoundary>
      </PageContext>
    </div>
  );
}
