import { createContext } from 'react';
import { AsyncSubject, concatMap, map, type Observable, type OperatorFunction, of, timer } from 'rxjs';

/** So long does a page slide in, and a tab of home appear. */
export const arrivalTime = 200;

/** Tells once that what begins to slide in now has arrived. */
export function beginArrival(): Observable<unknown> {
  const arrived = new AsyncSubject<unknown>();
  timer(arrivalTime).subscribe(arrived);
  return arrived;
}

export const arrivedAlready: Observable<unknown> = of(null);

/** The arrival of the page or tab that a view stands on. */
export const ArrivalContext = createContext(arrivedAlready);

/** Keeps states in their order, and those that `wait` back until the page has arrived; what comes later shows at once. */
export function afterArrival<S>(
  arrived: Observable<unknown>,
  waits: (state: S) => boolean,
): OperatorFunction<S, S> {
  return concatMap((state) => (waits(state) ? arrived.pipe(map(() => state)) : of(state)));
}
