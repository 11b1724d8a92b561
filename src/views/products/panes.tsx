import { accountBloc } from '../../blocs/accounts/accountBloc';
import { AccountListBloc } from '../../blocs/accounts/accountListBloc';
import { useOwnBloc } from '../../core/bloc/hooks';
import { lists } from '../../core/lists/lists';
import { PagedListBloc } from '../../core/lists/pagedListBloc';
import { pushScreen } from '../../core/navigation/navigation';
import { PullToRefresh } from '../../ui/lists/PullToRefresh';
import { AccountPreviewScreen } from '../accounts/AccountPreviewScreen';
import { AccountTile } from '../accounts/AccountTile';
import { ProductListPane } from './ProductListPane';
import { ProductTile } from './ProductTile';

export function AccountListPane() {
  const accounts = useOwnBloc(() => new AccountListBloc());
  return (
    <PullToRefresh onRefresh={() => accountBloc().fetch()}>
      <ProductListPane
        bloc={accounts}
        summary="view_account_list_summary_label"
        emptyTitle="view_account_list_no_content_label"
        emptyText="view_account_list_no_content_body"
      >
        {(account) => (
          <AccountTile
            account={account}
            onPress={() => void pushScreen(<AccountPreviewScreen accountId={account.accountId!} />)}
          />
        )}
      </ProductListPane>
    </PullToRefresh>
  );
}

export function CreditCardListPane() {
  const cards = useOwnBloc(() => new PagedListBloc(lists.creditCards()));
  return (
    <ProductListPane
      bloc={cards}
      summary="view_credit_card_summary_label"
      emptyTitle="view_credit_card_list_no_content_label"
      emptyText="view_credit_card_list_no_content_body"
    >
      {(card) => <ProductTile product={card.product} />}
    </ProductListPane>
  );
}

export function DepositListPane() {
  const deposits = useOwnBloc(() => new PagedListBloc(lists.deposits()));
  return (
    <ProductListPane
      bloc={deposits}
      summary="view_deposit_list_summary_label"
      emptyTitle="view_deposit_list_no_content_label"
      emptyText="view_deposit_list_no_content_body"
    >
      {(deposit) => <ProductTile product={deposit.product} />}
    </ProductListPane>
  );
}

export function LoanListPane() {
  const loans = useOwnBloc(() => new PagedListBloc(lists.loans()));
  return (
    <ProductListPane
      bloc={loans}
      summary="view_loan_list_summary_label"
      emptyTitle="view_loan_list_no_content_label"
      emptyText="view_loan_list_no_content_body"
    >
      {(loan) => <ProductTile product={loan.product} />}
    </ProductListPane>
  );
}
