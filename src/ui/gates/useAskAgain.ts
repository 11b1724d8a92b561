import { useEffect, useReducer, useRef, useState } from 'react';
import type { FetchingBloc } from '../../core/bloc/fetchingBloc.ts';
import { useBlocState, useLatest } from '../../core/bloc/hooks.ts';
import { FailedState, type LoadState } from '../../core/bloc/loadState.ts';
import { useInSight } from '../../core/navigation/page.ts';
import { failureLife } from '../../core/timing.ts';
import { onLifecycle } from '../../platform/lifecycle.ts';

/** The bank may be down for long: each pause is twice as long as the one before, up to this one. */
const longestPause = 60_000;

/** For a view that lacks something: while the customer sees its page, `ask` runs again and again until it is there. */
export function useAskAgain(isMissing: boolean, ask: () => unknown): void {
  const isInSight = useInSight();
  const isLeft = useIsLeft();
  const isSeen = isInSight && !isLeft;
  const latest = useLatest(ask);
  const [tries, countTry] = useReducer((count: number) => count + 1, 0);
  const next = useRef(0);
  const triesBefore = useRef(0);
  useEffect(() => {
    if (!isMissing) {
      next.current = 0;
      // What has lasted so long is over. Before that, the last try may still fail.
      const timer = setTimeout(() => (triesBefore.current = tries), longestPause);
      return () => clearTimeout(timer);
    }
    const pause = failureLife * 2 ** (tries - triesBefore.current);
    next.current ||= performance.now() + Math.min(pause, longestPause);
    if (!isSeen) return;
    const timer = setTimeout(async () => {
      next.current = 0;
      await latest.current();
      countTry();
    }, next.current - performance.now());
    return () => clearTimeout(timer);
  }, [isMissing, isSeen, tries, latest]);
}

/** Whether the customer has left the application. */
function useIsLeft(): boolean {
  const [isLeft, setLeft] = useState(false);
  useEffect(() => onLifecycle((state) => setLeft(state === 'paused')), []);
  return isLeft;
}

/** How it stands with a value that the page needs. As long as the bank has not told it, it is asked for again. */
export function useNeeded<T>(bloc: FetchingBloc<T>): LoadState<T> | null {
  const state = useBlocState(bloc, 0);
  useEffect(() => void bloc.ask(), [bloc]);
  useAskAgain(state instanceof FailedState, () => bloc.ask());
  return state;
}
