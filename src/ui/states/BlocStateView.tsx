/*
 * Picks what to show from the class of a bloc's latest state: the content, a waiting sign, or a
 * notice that there is nothing or that something failed. The content is tried first and waiting
 * next; `noticeFor` sorts the rest.
 */
import type { ReactNode } from 'react';
import type { BlocState } from '../../core/bloc/blocBase.ts';
import { type StateClass, type StateSource, useBlocState } from '../../core/bloc/hooks.ts';
import { ErrorMessageView } from './ErrorMessageView.tsx';
import { NoContentView } from './NoContentView.tsx';
import { ShimmerPlaceholderList } from './ShimmerPlaceholderList.tsx';
import { WaitingSign } from './WaitingSign.tsx';

/** Which of a bloc's states means what. */
export interface StateKinds<S, C extends S, E extends S> {
  /**
   * Left out, only a bloc without any state counts as waiting.
   */
  loading?: StateClass<S>;
  content: StateClass<C>;
  noContent?: StateClass<S>;
  error?: StateClass<E>;
}

export interface BlocStateViewProps<S extends BlocState, C extends S, E extends S> {
  bloc: StateSource<S>;
  kinds: StateKinds<S, C, E>;
  children: (state: C) => ReactNode;
  loading?: ReactNode;
  noContent?: ReactNode;
  /** In place of the usual notice, which shows the state's own message. */
  error?: (state: E) => ReactNode;
  /**
   * Reaches only the usual notice; a view made by `error` has to bring its own way to retry.
   */
  onRetry?: () => void;
  /** Around everything but the content. */
  className?: string;
}

/** Shows what a bloc has, or why it has nothing yet. */
export function BlocStateView<S extends BlocState, C extends S, E extends S>(
  props: BlocStateViewProps<S, C, E>,
) {
  const { bloc, kinds, children, className = '' } = props;
  const state = useBlocState(bloc);
  // `instanceof` takes subclasses too, so a state that also fits another kind is still shown as
  // content.
  if (state instanceof kinds.content) return children(state);
  if (state === null || (kinds.loading && state instanceof kinds.loading))
    return <WaitingSign className={className}>{props.loading ?? <ShimmerPlaceholderList />}</WaitingSign>;
  const notice = noticeFor(state, props);
  return notice && <div className={className}>{notice}</div>;
}

function noticeFor<S extends BlocState, C extends S, E extends S>(
  state: S,
  { kinds, noContent, error, onRetry }: BlocStateViewProps<S, C, E>,
): ReactNode {
  if (kinds.noContent && state instanceof kinds.noContent) return noContent ?? <NoContentView />;
  if (kinds.error && state instanceof kinds.error) {
    // The state's type need not declare a message, so it is looked for at run time.
    const message = 'message' in state && typeof state.message === 'string' ? state.message : null;
    // An `error` that returns null also gets the usual notice.
    return error?.(state) ?? <ErrorMessageView message={message} onRetry={onRetry} />;
  }
  // A state of no listed kind shows nothing, not even the wrapper.
  return null;
}
