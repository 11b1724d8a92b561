/*
 * Shows one account under a header that leads to its details. Both this screen and the details
 * screen are given the id rather than the account. Each therefore finds the account through
 * AccountScreen and follows its changes by itself, instead of keeping the one from the moment of
 * the press.
 */
import { pushScreen } from '../../core/navigation/navigation';
import { translate } from '../../core/translate';
import { ProductHeader } from '../products/ProductHeader';
import { AccountDetailsScreen } from './AccountDetailsScreen';
import { AccountPreviewPanel } from './AccountPreviewPanel';
import { AccountScreen } from './AccountScreen';

/** One account: what is on it, what can be done with it, and what happened lately. */
export function AccountPreviewScreen({ accountId }: { accountId: number }) {
  return (
    <AccountScreen title={translate('views_account_preview_app_bar_label')} accountId={accountId}>
      {(account) => (
        <>
          <ProductHeader
            product={account.product}
            onOpenDetails={() => void pushScreen(<AccountDetailsScreen accountId={accountId} />)}
          />
          <AccountPreviewPanel account={account} />
        </>
      )}
    </AccountScreen>
  );
}
