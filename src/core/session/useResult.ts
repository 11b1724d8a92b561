import { useEffect } from 'react';
import { onLifecycle } from '../../platform/lifecycle.ts';
import { usePage } from '../navigation/page.ts';
import { keepUntilRead } from './unreadOutcome.ts';

/** For a page that tells how something has ended. Who leaves it, or the application while it is in sight, has read it. */
export function useResult(): void {
  const page = usePage();
  useEffect(() => {
    const end = keepUntilRead();
    const stopListening = onLifecycle((state) => {
      if (state === 'paused' && page?.isOnTop()) end();
    });
    return () => {
      stopListening();
      end();
    };
  }, [page]);
}
