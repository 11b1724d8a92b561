import { useEffect } from 'react';
import { useLatest } from '../../core/bloc/hooks.ts';
import { maintenanceEnds } from '../../core/start/maintenanceBloc.ts';

/** What could not be loaded comes by itself once the customer knows that the bank is back. */
export function useRetryAfterMaintenance(retry?: (() => void) | null): void {
  const latest = useLatest(retry);
  useEffect(() => {
    const subscription = maintenanceEnds.subscribe(() => latest.current?.());
    return () => subscription.unsubscribe();
  }, [latest]);
}
