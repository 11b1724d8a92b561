import type { ReactNode } from 'react';
import type { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { usePageState } from '../../ui/lists/usePageState.ts';
import { ListSummaryHeader } from './ListSummaryHeader.tsx';

interface SummedListProps<T extends object> {
  bloc: PagedListBloc<T>;
  title: string;
  /** Names the sums. */
  caption: string;
  /** The row of one item. */
  children: (item: T) => ReactNode;
  noContent?: { header: string; body: string };
}

/** A list with how many entries it has and what they come to. */
export function SummedList<T extends object>({
  bloc,
  title,
  caption,
  children,
  noContent,
}: SummedListProps<T>) {
  const list = usePageState(bloc)?.list;
  return (
    <>
      <ListSummaryHeader title={title} count={list?.count || null} caption={caption} amounts={list?.sums} />
      <PagedListBody bloc={bloc} rowHeight={105} noContent={noContent}>
        {children}
      </PagedListBody>
    </>
  );
}
