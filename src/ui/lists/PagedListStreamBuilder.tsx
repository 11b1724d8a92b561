import { type ReactNode, useEffect } from 'react';
import { useBlocState } from '../../core/bloc/hooks.ts';
import {
  type LoadedList,
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
  PageStateNoContent,
} from '../../core/lists/pageState.ts';
import { BlocStateView } from '../states/BlocStateView.tsx';
import { ErrorMessageView } from '../states/ErrorMessageView.tsx';
import type { PagedSource } from './PagedListBody.tsx';

interface PagedListStreamBuilderProps<T extends object> {
  bloc: PagedSource<T>;
  children: (list: LoadedList<T>) => ReactNode;
  loading?: ReactNode;
  noContent?: ReactNode;
  className?: string;
}

/** Shows the first page of a list as a part of something else, such as an account's latest operations. */
export function PagedListStreamBuilder<T extends object>(props: PagedListStreamBuilderProps<T>) {
  const { bloc, children, ...rest } = props;
  useEffect(() => {
    if (!bloc.currentState) void bloc.loadNextPageIfAllowed();
  }, [bloc]);
  const retry = () => void bloc.loadNextPage();
  const state = useBlocState<PageState<T>>(bloc);
  // What was there stays while the list asks anew, and when that fails.
  if (state?.list.items.length)
    return (
      <>
        {children(state.list)}
        {state instanceof PageStateError && (
          <ErrorMessageView className={props.className} message={state.message} onRetry={retry} />
        )}
      </>
    );
  return (
    <BlocStateView<PageState<T>, PageStateContent<T>, PageStateError<T>>
      bloc={bloc}
      kinds={{
        loading: PageStateLoading,
        content: PageStateContent,
        noContent: PageStateNoContent,
        error: PageStateError,
      }}
      onRetry={retry}
      {...rest}
    >
      {({ list }) => children(list)}
    </BlocStateView>
  );
}
