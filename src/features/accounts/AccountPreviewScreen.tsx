import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import { ProductHeader } from '../products/ProductHeader.tsx';
import { AccountDetailsScreen } from './AccountDetailsScreen.tsx';
import { AccountPreviewPanel } from './AccountPreviewPanel.tsx';
import { AccountScreen } from './AccountScreen.tsx';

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
