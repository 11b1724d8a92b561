import type { AccountModel } from '../../models/accounts.ts';
import { ProductActionGuard } from '../../ui/gates/AclRightsBuilder.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { AccountHistoryPreviewSection } from './AccountHistoryPreviewSection.tsx';
import { accountActions } from './accountActions.tsx';

/** What the home screen shows of an account, under its amount. */
export function AccountPage({ account }: { account: AccountModel }) {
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
