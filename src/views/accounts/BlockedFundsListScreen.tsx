/*
 * Lists the blocks on one account from a paged bloc made for its id, and opens the details of a
 * pressed row with the whole block handed over, not an id to look it up by.
 */
import { useOwnBloc } from '../../core/bloc/hooks';
import { lists } from '../../core/lists/lists';
import { PagedListBloc } from '../../core/lists/pagedListBloc';
import { pushScreen } from '../../core/navigation/navigation';
import { ScreenFrame } from '../../ui/layout/ScreenFrame';
import { PagedListBody } from '../../ui/lists/PagedListBody';
import { BlockedFundsDetailsScreen } from './BlockedFundsDetailsScreen';
import { BlockedFundsRow } from './BlockedFundsRow';

/** What card payments and the like block on an account until the bank books them. */
export function BlockedFundsListScreen({ accountId }: { accountId: number }) {
  // The items come from the list of pending operations; from here on they go by the name of
  // blocks.
  const blocks = useOwnBloc(() => new PagedListBloc(lists.accountPendingOperations(accountId)));
  return (
    <ScreenFrame title="Lista blokad">
      <PagedListBody bloc={blocks}>
        {(block) => (
          <BlockedFundsRow
            block={block}
            onPress={() => void pushScreen(<BlockedFundsDetailsScreen block={block} />)}
          />
        )}
      </PagedListBody>
    </ScreenFrame>
  );
}
