import type { ReactNode } from 'react';
import type { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';
import { useBlocState } from '../../core/bloc/hooks.ts';
import { ModalProgress } from './ModalProgress.tsx';
import type { StateClass } from './useSettledState.ts';

interface BlocLoadingOverlayProps<S extends BlocState> {
  bloc: HoldingBloc<S>;
  /** The states in which the customer has to wait. */
  busy: readonly StateClass<S>[];
  opacity?: number;
  className?: string;
  children: ReactNode;
}

/** Covers its content while a bloc is at work. */
export function BlocLoadingOverlay<S extends BlocState>({ bloc, busy, ...rest }: BlocLoadingOverlayProps<S>) {
  const state = useBlocState(bloc, 0);
  return <ModalProgress busy={busy.some((kind) => state instanceof kind)} {...rest} />;
}
