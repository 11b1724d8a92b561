import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { BlockedFundsDetailsScreen } from './BlockedFundsDetailsScreen.tsx';
import { BlockedFundsRow } from './BlockedFundsRow.tsx';

/** What card payments and the like block on an account until the bank books them. */
export function BlockedFundsListScreen({ accountId }: { accountId: number }) {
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
