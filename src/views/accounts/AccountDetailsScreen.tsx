/*
 * Lays out the details of one account as a column of sections. AccountScreen looks the account up
 * by its id and calls the function given as its child, so the sections are drawn only once an
 * account is found. The section of authorized people also depends on a bit in the account's
 * rights. The cards block gets just the id, as it carries its own guards and makes its own list
 * bloc.
 */
import { accountActions } from '../../blocs/actions/accountActions';
import { AclFlag, hasBits } from '../../core/rights/rights';
import { translate } from '../../core/translate';
import { ProductActionsBar } from '../actions/ProductActionsBar';
import { AccountBalancesSection } from './AccountBalancesSection';
import { AccountCardsBlock } from './AccountCardsBlock';
import { AccountDataSection } from './AccountDataSection';
import css from './AccountDetailsScreen.module.css';
import { AccountLimitsSection } from './AccountLimitsSection';
import { AccountNumberHeader } from './AccountNumberHeader';
import { AccountScreen } from './AccountScreen';
import { AuthorizedPeopleSection } from './AuthorizedPeopleSection';
import { VatAccountSection } from './VatAccountSection';

/** All that the bank tells about an account. */
export function AccountDetailsScreen({ accountId }: { accountId: number }) {
  return (
    <AccountScreen title={translate('views_account_details_app_bar_label')} accountId={accountId}>
      {(account) => (
        <>
          <div className={css.number}>
            <AccountNumberHeader account={account} />
          </div>
          <AccountBalancesSection account={account} />
          <ProductActionsBar className={css.actions} list={accountActions} item={account} />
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
