import { filter, mergeAll, NEVER, type Observable, shareReplay, startWith, switchMap } from 'rxjs';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { useStream } from '../../core/bloc/hooks.ts';
import { appLogger } from '../../core/log.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import type { RewsResource } from '../../models/rews.ts';
import type { Standing } from './filedStep.ts';

/** How far something is that the customer has signed; `null` while the bank lists no such item. */
export type Standings = Observable<Standing | null>;

const resources: readonly RewsResource[] = ['orders', 'ordersPackages', 'mobileRecharges'];

/** Asks once somebody wants to know, and again after each change at the bank. */
export const standingsOf = (load: () => Promise<Standing | null>): Standings =>
  blocProvider.get(RewsService).stateStream.pipe(
    filter(({ resource }) => resources.includes(resource)),
    startWith(null),
    switchMap(() =>
      load().then(
        (standing) => [standing],
        (error) => {
          appLogger().warning('Unable to ask how far an item is.', error);
          return [];
        },
      ),
    ),
    mergeAll(),
    // The list that the customer opens from a result knows at once what the result knew.
    shareReplay({ bufferSize: 1, refCount: true }),
  );

/** What the customer has just signed, as long as it is of this kind and in one of these statuses. */
export function useSigned<T extends object>(
  signed: Standings = NEVER,
  kind: new () => T,
  statusIds: readonly number[],
): T | null {
  const now = useStream(signed, null);
  return now?.item instanceof kind && statusIds.includes(now.status ?? 0) ? now.item : null;
}
