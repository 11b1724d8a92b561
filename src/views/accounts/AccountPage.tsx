/*
 * Stacks the action bar of an account over its latest operations, of which only the operations sit
 * inside the guard on mobileActions.
 */
import { accountActions } from '../../blocs/actions/accountActions';
import type { AccountModel } from '../../models/accounts';
import { ProductActionGuard } from '../../ui/gates/AclRightsBuilder';
import { ProductActionsBar } from '../actions/ProductActionsBar';
import { AccountHistoryPreviewSection } from './AccountHistoryPreviewSection';

/** What the home screen shows of an account, under its amount. */
export function AccountPage({ account }: { account: AccountModel }) {
  // By its type the id may be missing; the exclamation mark further down satisfies the compiler
  // and checks nothing at run time.
  const { accountId, mobileActions } = account;
  return (
    <>
      <ProductActionsBar list={accountActions} item={account} />
      <ProductActionGuard mobileActions={mobileActions}>
        <AccountHistoryPreviewSection accountId={accountId!} />
      </ProductActionGuard>
    </>
  );
}
