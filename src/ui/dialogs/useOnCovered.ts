import { useEffect } from 'react';
import { useLatest } from '../../core/bloc/hooks.ts';
import { useInSight } from '../../core/navigation/page.ts';
import { openOverlays } from './showDialog.ts';

/**
 * Runs when another page covers this one, such as a message, or a dialog that lies over all pages: what is open over the
 * page would lie over that, too.
 */
export function useOnCovered(run: () => void): void {
  const isInSight = useInSight();
  const latest = useLatest(run);
  useEffect(() => {
    if (!isInSight) latest.current();
  }, [isInSight, latest]);
  useEffect(() => {
    const subscription = openOverlays.subscribe((overlays) => {
      if (overlays.some(({ isOpen, page }) => isOpen && page === null)) latest.current();
    });
    return () => subscription.unsubscribe();
  }, [latest]);
}
