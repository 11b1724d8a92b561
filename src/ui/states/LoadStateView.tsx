import {
  EmptyState,
  FailedState,
  LoadedState,
  LoadingState,
  type LoadState,
} from '../../core/bloc/loadState.ts';
import type { BlocStateViewProps } from './BlocStateView.tsx';
import { BlocStateView } from './BlocStateView.tsx';

type Props<T> = BlocStateViewProps<LoadState<T>, LoadedState<T>, FailedState<T>>;

interface LoadStateViewProps<T> extends Omit<Props<T>, 'kinds' | 'children'> {
  children: (value: T) => ReturnType<Props<T>['children']>;
}

const kinds = { loading: LoadingState, content: LoadedState, noContent: EmptyState, error: FailedState };

/** Shows what a bloc has loaded, or why there is nothing yet. */
export function LoadStateView<T>({ children, ...props }: LoadStateViewProps<T>) {
  return (
    <BlocStateView<LoadState<T>, LoadedState<T>, FailedState<T>> {...props} kinds={kinds}>
      {({ value }) => children(value)}
    </BlocStateView>
  );
}
