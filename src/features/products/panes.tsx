import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import type { Deposit } from '../../models/deposits.ts';
import { useNeeded } from '../../ui/gates/useAskAgain.ts';
import { PullToRefresh } from '../../ui/lists/PullToRefresh.tsx';
import { AccountTile } from '../accounts/AccountTile.tsx';
import { accountBloc } from '../accounts/accountBloc.ts';
import { AccountListBloc } from '../accounts/accountListBloc.ts';
import { CardsBloc } from '../cards/cardsBloc.ts';
import { DepositListRow } from '../deposits/DepositListRow.tsx';
import { LoanListRow } from '../loans/LoanListRow.tsx';
import { ProductListPane } from './ProductListPane.tsx';
import { ProductTile } from './ProductTile.tsx';
import { openProductPreview } from './productPages.tsx';

export function AccountListPane() {
  const accounts = useOwnBloc(() => new AccountListBloc());
  useNeeded(accountBloc());
  return (
    <PullToRefresh onRefresh={() => accountBloc().load()}>
      <ProductListPane
        bloc={accounts}
        summary="view_account_list_summary_label"
        emptyTitle="view_account_list_no_content_label"
        emptyText="view_account_list_no_content_body"
      >
        {(account) => <AccountTile account={account} onPress={() => void openProductPreview(account)} />}
      </ProductListPane>
    </PullToRefresh>
  );
}

export function CreditCardListPane() {
  const cards = useOwnBloc(() => new CardsBloc(lists.creditCards()));
  return (
    <ProductListPane
      bloc={cards}
      summary="view_credit_card_summary_label"
      emptyTitle="view_credit_card_list_no_content_label"
      emptyText="view_credit_card_list_no_content_body"
    >
      {(card) => <ProductTile product={card.product} onPress={() => void openProductPreview(card)} />}
    </ProductListPane>
  );
}

interface DepositListPaneProps {
  onOpen?: (deposit: Deposit) => Promise<void>;
}

export function DepositListPane({ onOpen = openProductPreview }: DepositListPaneProps) {
  const deposits = useOwnBloc(() => new PagedListBloc(lists.deposits()));
  return (
    <ProductListPane
      bloc={deposits}
      summary="view_deposit_list_summary_label"
      emptyTitle="view_deposit_list_no_content_label"
      emptyText="view_deposit_list_no_content_body"
    >
      {(deposit) => <DepositListRow deposit={deposit} onPress={() => void onOpen(deposit)} />}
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
      {(loan) => <LoanListRow loan={loan} onPress={() => void openProductPreview(loan)} />}
    </ProductListPane>
  );
}
