import { useEffect } from 'react';
import { useLatest } from '../bloc/hooks.ts';
import { outerNavigator, screenNavigator } from './navigation.ts';
import { usePage } from './page.ts';

type BackHandler = () => boolean;

const handlers: BackHandler[] = [];

/** What is open takes the key first: a dialog or panel, then the page's own check, then the page goes. */
export function handleBackKey(): boolean {
  if (handlers.toReversed().some((handle) => handle())) return true;
  const navigator = [outerNavigator, screenNavigator].find((candidate) => candidate.canPop);
  navigator?.pop();
  return navigator !== undefined;
}

/**
 * Lets an open dialog, a panel or a page with unsaved work answer the back key while `active`.
 * The handler tells whether it used the key. A covered page is not asked.
 */
export function useBackKey(handler: BackHandler, active = true): void {
  const latest = useLatest(handler);
  const page = usePage();
  useEffect(() => {
    if (!active) return;
    const handle = () => (page === null || page.isOnTop()) && latest.current();
    handlers.push(handle);
    return () => {
      handlers.splice(handlers.indexOf(handle), 1);
    };
  }, [active, latest, page]);
}
