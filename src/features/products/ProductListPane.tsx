import type { ReactNode } from 'react';
import type { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { type TranslateKeys, translate } from '../../core/translate.ts';
import { ProductListSummaryHeader } from '../../ui/amounts/ProductListSummaryHeader.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { usePageState } from '../../ui/lists/usePageState.ts';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { WaitingSign } from '../../ui/states/WaitingSign.tsx';
import css from './ProductListPane.module.css';

interface ProductListPaneProps<T extends object> {
  bloc: PagedListBloc<T>;
  /** What the sums over the list are. */
  summary: TranslateKeys;
  emptyTitle: TranslateKeys;
  emptyText: TranslateKeys;
  /** The row of one product. */
  children: (product: T) => ReactNode;
}

/** All products of one kind, with what they come to. */
export function ProductListPane<T extends object>(props: ProductListPaneProps<T>) {
  const { bloc, summary, emptyTitle, emptyText, children } = props;
  const list = usePageState(bloc)?.list;
  const title = translate(summary);
  const isSummed = list && list.items.length > 0 && list.sums.length > 0;
  return (
    <>
      {isSummed && <ProductListSummaryHeader title={title} amounts={list.sums} />}
      {/* Products that come without room for their sum would be pushed down by it. */}
      {!list && (
        <WaitingSign>
          <ProductListSummaryHeader title={title} isComing />
        </WaitingSign>
      )}
      <PagedListBody
        bloc={bloc}
        rowHeight={80}
        empty={
          <NoContentView className={css.notice} header={translate(emptyTitle)} body={translate(emptyText)} />
        }
      >
        {children}
      </PagedListBody>
    </>
  );
}
