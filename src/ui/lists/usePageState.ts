import { useMemo } from 'react';
import { concatMap, debounce, ignoreElements, NEVER, type Observable, of, startWith, tap, timer } from 'rxjs';
import type { HoldingBloc } from '../../core/bloc/blocBase.ts';
import { useStream } from '../../core/bloc/hooks.ts';
import { type PageState, PageStateError, PageStateLoading } from '../../core/lists/pageState.ts';

/** For so many milliseconds the old rows stay when the customer asks for others, which mostly come by then. */
const patience = 300;
/** Grey rows that went sooner than after so many milliseconds would only flash. */
const leastTime = 200;

/** `null` as long as the list waits for its very first rows. */
function firstState<T>({ currentState }: HoldingBloc<PageState<T>>): PageState<T> | null {
  return currentState && isBare(currentState) ? null : currentState;
}

const isBare = (state: PageState) => state instanceof PageStateLoading && state.list.items.length === 0;

/** The states that a list shows. Between two lots of rows it is bare only when the new ones take long. */
export function pageStates<T>(bloc: HoldingBloc<PageState<T>>): Observable<PageState<T>> {
  let shown = firstState(bloc);
  return bloc.stateStream.pipe(
    debounce((state) => {
      // Whoever tries again after a failure sees at once that he was heard.
      if (!isBare(state) || shown instanceof PageStateError) return of(null);
      return shown ? timer(patience) : NEVER;
    }),
    tap((state) => {
      shown = state;
    }),
    concatMap((state) =>
      isBare(state) ? timer(leastTime).pipe(ignoreElements(), startWith(state)) : of(state),
    ),
  );
}

/** What a list shows, or `null` as long as it waits for its very first rows. */
export function usePageState<T>(bloc: HoldingBloc<PageState<T>>): PageState<T> | null {
  const states = useMemo(() => pageStates(bloc), [bloc]);
  return useStream(states, firstState(bloc));
}
