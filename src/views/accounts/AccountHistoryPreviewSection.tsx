/*
 * Previews the latest operations of one account inside a titled section. A list bloc made for the
 * account feeds the builder, which is given a notice for the empty list and a function that draws
 * the rows with a button below. Pressing a row opens its details with the operation already at
 * hand, while the button opens the whole history and passes the account id on.
 */
import { useOwnBloc } from '../../core/bloc/hooks';
import { lists } from '../../core/lists/lists';
import { PagedListBloc } from '../../core/lists/pagedListBloc';
import { pushScreen } from '../../core/navigation/navigation';
import { translate } from '../../core/translate';
import { AppTextButton } from '../../ui/buttons/AppTextButton';
import { AppDivider } from '../../ui/layout/AppDivider';
import { SeparatedColumn } from '../../ui/layout/SeparatedColumn';
import { PagedListStreamBuilder } from '../../ui/lists/PagedListStreamBuilder';
import { NoContentView } from '../../ui/states/NoContentView';
import { HistoryOperationDetailsScreen } from '../history/HistoryOperationDetailsScreen';
import { HistoryOperationRow } from '../history/HistoryOperationRow';
import { HistoryScreen } from '../history/HistoryScreen';
import { ProductSection } from '../products/ProductSection';
import css from './AccountHistoryPreviewSection.module.css';

/** The latest operations of an account, and the way to all of them. */
export function AccountHistoryPreviewSection({ accountId }: { accountId: number }) {
  // Separate from the bloc that HistoryList makes: the filter forms of the history are given that
  // one, not this.
  const operations = useOwnBloc(() => new PagedListBloc(lists.latestHistory(accountId)));
  // The button stands in the same function as the rows, so it is drawn only together with them and
  // is no part of the empty notice. The decreeId serves as React key and has to be unique within
  // the list.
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
