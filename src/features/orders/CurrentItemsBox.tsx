import type { ReactNode } from 'react';
import { useBlocState, useOwnBloc } from '../../core/bloc/hooks.ts';
import type { ListDefinition } from '../../core/lists/listDefinition.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { translate } from '../../core/translate.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { SeparatedColumn } from '../../ui/layout/SeparatedColumn.tsx';
import { PagedListStreamBuilder } from '../../ui/lists/PagedListStreamBuilder.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { ListSummaryHeader } from './ListSummaryHeader.tsx';
import css from './CurrentItemsBox.module.css';

interface CurrentItemsBoxProps<T extends object> {
  definition: ListDefinition<T>;
  /** Names an item at the bank. */
  id: keyof T;
  /** The item that the customer has just signed. It stands first, also where others are later. */
  signed: T | null;
  title: string;
  /** Names the sums. */
  caption: string;
  empty: { header: string; body: string };
  /** The row of one item, with a key. */
  children: (item: T) => ReactNode;
  onOpenAll: () => void;
}

/** The latest items of a group, what the whole group comes to, and the way to all of it. */
export function CurrentItemsBox<T extends object>(props: CurrentItemsBoxProps<T>) {
  const { definition, id, signed, title, caption, empty, children, onOpenAll } = props;
  const items = useOwnBloc(() => new PagedListBloc(definition));
  const list = useBlocState(items)?.list;
  return (
    <section className={css.box}>
      <ListSummaryHeader title={title} count={list?.count || null} caption={caption} amounts={list?.sums} />
      <PagedListStreamBuilder
        bloc={items}
        className={css.notice}
        noContent={<NoContentView header={empty.header} body={empty.body} />}
      >
        {(latest) => (
          <SeparatedColumn className={css.items} separator={<AppDivider inset />}>
            {signed && children(signed)}
            {latest.items.filter((item) => item[id] !== signed?.[id]).map(children)}
            <AppTextButton className={css.more} label={translate('link_show_more')} onPress={onOpenAll} />
          </SeparatedColumn>
        )}
      </PagedListStreamBuilder>
    </section>
  );
}
