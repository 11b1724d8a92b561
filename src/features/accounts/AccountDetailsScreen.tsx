import { AclFlag, hasBits } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import { DetailsBlock } from '../../ui/details/DetailsSection.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { AccountBalancesSection } from './AccountBalancesSection.tsx';
import { AccountCardsBlock } from './AccountCardsBlock.tsx';
import { AccountDataSection } from './AccountDataSection.tsx';
import { AccountLimitsSection } from './AccountLimitsSection.tsx';
import { AccountNumberHeader } from './AccountNumberHeader.tsx';
import { AccountScreen } from './AccountScreen.tsx';
import { AuthorizedPeopleSection } from './AuthorizedPeopleSection.tsx';
import { accountActions } from './accountActions.tsx';
import { VatAccountSection } from './VatAccountSection.tsx';

/** All that the bank tells about an account. */
export function AccountDetailsScreen({ accountId }: { accountId: number }) {
  return (
    <AccountScreen title={translate('views_account_details_app_bar_label')} accountId={accountId}>
      {(account) => (
        <>
          <DetailsBlock>
            <AccountNumberHeader account={account} />
          </DetailsBlock>
          <AccountBalancesSection account={account} />
          <ProductActionsBar inDetails list={accountActions} item={account} />
          <AccountDataSection account={account} />
          <AccountLimitsSection account={account} />
          <VatAccountSection account={account} />
          {hasBits(account.rights, AclFlag.details) && <AuthorizedPeopleSection account={account} />}
          <AccountCardsBlock accountId={accountId} />
        </>
      )}
    </AccountScreen>
  );
}
