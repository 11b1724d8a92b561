import { useContext, useEffect, useState } from 'react';
import { ArrivalContext, afterArrival } from '../../core/bloc/arrival.ts';
import type { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';

export type StateClass<S> = abstract new (...args: never[]) => S;
export type StateSource<S extends BlocState> = Pick<HoldingBloc<S>, 'stateStream' | 'currentState'>;

/** The state of a bloc as a view should show it: content waits until the page has slid in. */
export function useSettledState<S extends BlocState>(bloc: StateSource<S>, content: StateClass<S>): S | null {
  const arrived = useContext(ArrivalContext);
  const [held, setHeld] = useState({ bloc, state: bloc.currentState });
  useEffect(() => {
    const subscription = bloc.stateStream
      .pipe(afterArrival(arrived, (state) => state instanceof content))
      .subscribe((state) =>
        setHeld((old) => (old.bloc === bloc && old.state === state ? old : { bloc, state })),
      );
    return () => subscription.unsubscribe();
  }, [bloc, content, arrived]);
  return held.bloc === bloc ? held.state : bloc.currentState;
}
