import { type ReactNode, useEffect } from 'react';
import {
  type LoadedList,
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
  PageStateNoContent,
} from '../../core/lists/pageState.ts';
import { BlocStateView } from '../states/BlocStateView.tsx';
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
  return (
    <BlocStateView<PageState<T>, PageStateContent<T>, PageStateError<T>>
      bloc={bloc}
      kinds={{
        loading: PageStateLoading,
        content: PageStateContent,
        noContent: PageStateNoContent,
        error: PageStateError,
      }}
      onRetry={() => void bloc.loadNextPage()}
      {...rest}
    >
      {({ list }) => children(list)}
    </BlocStateView>
  );
}
