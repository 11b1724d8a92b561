import { useEffect, useState } from 'react';
import type { FetchingBloc } from '../../core/bloc/fetchingBloc.ts';
import { useBlocState, useLatest } from '../../core/bloc/hooks.ts';
import { FailedState, type LoadState } from '../../core/bloc/loadState.ts';
import { useInSight } from '../../core/navigation/page.ts';
import { failureLife } from '../../core/timing.ts';

/** The bank may be down for long: each pause is twice as long as the one before, up to this one. */
const longestPause = 60_000;

/**
 * For a view that lacks something without a way for the customer to ask for it. While he sees the page, `ask` runs
 * some time after each `failure`, which is another object each time.
 */
export function useAskAgain(failure: object | null, ask: () => unknown): void {
  const isInSight = useInSight();
  const latest = useLatest(ask);
  const [plan] = useState({ failure, pause: failureLife / 2, next: 0 });
  useEffect(() => {
    if (!failure) return;
    if (plan.next === 0 || failure !== plan.failure) {
      const pause = Math.min(2 * plan.pause, longestPause);
      Object.assign(plan, { failure, pause, next: Date.now() + pause });
    }
    if (!isInSight) return;
    const timer = setTimeout(() => latest.current(), plan.next - Date.now());
    return () => clearTimeout(timer);
  }, [failure, isInSight, latest, plan]);
}

/** How it stands with a value that the page needs. As long as the bank has not told it, it is asked for again. */
export function useNeeded<T>(bloc: FetchingBloc<T>): LoadState<T> | null {
  const state = useBlocState(bloc, 0);
  useEffect(() => void bloc.ask(), [bloc]);
  useAskAgain(state instanceof FailedState ? state : null, () => bloc.ask());
  return state;
}
