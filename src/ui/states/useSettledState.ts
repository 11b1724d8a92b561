import { useEffect, useState } from 'react';
import { delay, filter, merge, type Observable } from 'rxjs';
import type { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';
import { screenDelay } from '../../core/bloc/hooks.ts';

export type StateClass<S> = abstract new (...args: never[]) => S;
export type StateSource<S extends BlocState> = Pick<HoldingBloc<S>, 'stateStream' | 'currentState'>;

/**
 * Holds content back for a moment, in order, so that a page slides in before it changes. Every other state
 * passes at once.
 */
export function settled<S>(states: Observable<S>, content: StateClass<S>): Observable<S> {
  const isContent = (state: S) => state instanceof content;
  return merge(
    states.pipe(filter(isContent), delay(screenDelay)),
    states.pipe(filter((state) => !isContent(state))),
  );
}

/** The state of a bloc as a view should show it. */
export function useSettledState<S extends BlocState>(bloc: StateSource<S>, content: StateClass<S>): S | null {
  const [held, setHeld] = useState({ bloc, state: bloc.currentState });
  useEffect(() => {
    const subscription = settled(bloc.stateStream, content).subscribe((state) =>
      setHeld((old) => (old.bloc === bloc && old.state === state ? old : { bloc, state })),
    );
    return () => subscription.unsubscribe();
  }, [bloc, content]);
  return held.bloc === bloc ? held.state : bloc.currentState;
}
