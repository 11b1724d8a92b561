import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { ProductSection } from '../../ui/details/ProductSection.tsx';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { SeparatedColumn } from '../../ui/layout/SeparatedColumn.tsx';
import { PagedListStreamBuilder } from '../../ui/lists/PagedListStreamBuilder.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { HistoryOperationDetailsScreen } from '../history/HistoryOperationDetailsScreen.tsx';
import { HistoryOperationRow } from '../history/HistoryOperationRow.tsx';
import { HistoryScreen } from '../history/HistoryScreen.tsx';
import css from './AccountHistoryPreviewSection.module.css';

/** The latest operations of an account, and the way to all of them. */
export function AccountHistoryPreviewSection({ accountId }: { accountId: number }) {
  const operations = useOwnBloc(() => new PagedListBloc(lists.latestHistory(accountId)));
  return (
    <ProductSection title={translate('view_history_label_current_transactions')}>
      <PagedListStreamBuilder
        bloc={operations}
        className={css.notice}
        noContent={
          <NoContentView
            header={translate('view_account_history_no_content_label')}
            body={translate('view_account_history_no_content_body')}
          />
        }
      >
        {({ items }) => (
          <>
            <SeparatedColumn separator={<AppDivider inset />}>
              {items.map((operation) => (
                <HistoryOperationRow
                  key={operation.decreeId}
                  operation={operation}
                  showsDate
                  onPress={() => void pushScreen(<HistoryOperationDetailsScreen operation={operation} />)}
                />
              ))}
            </SeparatedColumn>
            <AppTextButton
              className={css.more}
              label={translate('view_history_label_show_more_transactions')}
              onPress={() => void pushScreen(<HistoryScreen accountId={accountId} />)}
            />
          </>
        )}
      </PagedListStreamBuilder>
    </ProductSection>
  );
}
