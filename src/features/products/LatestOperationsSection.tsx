import { Fragment, type ReactNode } from 'react';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import type { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { type TranslateKeys, translate } from '../../core/translate.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { ProductSection } from '../../ui/details/ProductSection.tsx';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { SeparatedColumn } from '../../ui/layout/SeparatedColumn.tsx';
import { PagedListStreamBuilder } from '../../ui/lists/PagedListStreamBuilder.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { OperationRowsPlaceholder } from '../history/OperationRowsPlaceholder.tsx';
import css from './LatestOperationsSection.module.css';

interface LatestOperationsSectionProps<T extends object> {
  title: TranslateKeys;
  bloc: () => PagedListBloc<T>;
  emptyTitle: TranslateKeys;
  emptyText: TranslateKeys;
  /** Leads to all of them; `null` where the customer may not see them. */
  onShowMore: (() => void) | null;
  /** The row of one operation. */
  children: (operation: T) => ReactNode;
}

/** What happened lately with a product. */
export function LatestOperationsSection<T extends { readonly decreeId: number | null }>(
  props: LatestOperationsSectionProps<T>,
) {
  const { title, bloc, emptyTitle, emptyText, onShowMore, children } = props;
  const operations = useOwnBloc(bloc);
  return (
    <ProductSection title={translate(title)}>
      <PagedListStreamBuilder
        bloc={operations}
        className={css.notice}
        loading={
          <div className={css.loading}>
            <OperationRowsPlaceholder rows={3} />
          </div>
        }
        noContent={<NoContentView header={translate(emptyTitle)} body={translate(emptyText)} />}
      >
        {({ items }) => (
          <>
            <SeparatedColumn separator={<AppDivider inset />}>
              {items.map((operation) => (
                <Fragment key={operation.decreeId}>{children(operation)}</Fragment>
              ))}
            </SeparatedColumn>
            {onShowMore && (
              <AppTextButton
                className={css.more}
                label={translate('view_history_label_show_more_transactions')}
                onPress={onShowMore}
              />
            )}
          </>
        )}
      </PagedListStreamBuilder>
    </ProductSection>
  );
}
