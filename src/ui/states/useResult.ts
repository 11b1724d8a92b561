import { useEffect } from 'react';
import { useReadFirst } from '../../core/navigation/backKey.ts';
import { usePage } from '../../core/navigation/page.ts';
import { keepUntilRead } from '../../core/session/unreadResults.ts';
import { onLifecycle } from '../../platform/lifecycle.ts';
import { dismissNotification } from '../notifications/notify.ts';

/**
 * For a page that tells how something has ended. Who leaves it, or the application while it is in sight, has read it.
 * Stands after the page's own `useBackKey`.
 */
export function useResult(): void {
  const page = usePage();
  useReadFirst();
  // What banners say of an earlier try is no longer true.
  useEffect(() => dismissNotification(page), [page]);
  useEffect(() => {
    const end = keepUntilRead(page?.page);
    const stopListening = onLifecycle((state) => {
      if (state === 'paused' && page?.isOnTop()) end();
    });
    return () => {
      stopListening();
      end();
    };
  }, [page]);
}
