import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { AmountRow } from '../../ui/details/AmountRow.tsx';
import { DetailsBlock } from '../../ui/details/DetailsSection.tsx';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { BlockedFundsListScreen } from './BlockedFundsListScreen.tsx';
import css from './AccountBalancesSection.module.css';

/** What the customer can spend, and why it is less than what lies on the account. */
export function AccountBalancesSection({ account }: { account: AccountModel }) {
  const { accountId, availableAmount, balance, currency, paymentLock } = account;
  return (
    <DetailsBlock>
      <AmountRow
        label={translate('views_account_details_available_amount')}
        amount={availableAmount}
        currency={currency}
        size={16}
        weight={600}
      />
      <AmountRow
        label={translate('views_account_details_balance')}
        amount={balance}
        currency={currency}
        size={12}
      />
      <div className={css.locked}>
        <AmountRow
          label={translate('views_account_details_locked_balance')}
          amount={paymentLock}
          currency={currency}
        />
      </div>
      <AclGuardedView resource="accounts">
        <AppTextButton
          className={css.link}
          label="POKAŻ LISTĘ BLOKAD"
          onPress={() => void pushScreen(<BlockedFundsListScreen accountId={accountId!} />)}
        />
      </AclGuardedView>
    </DetailsBlock>
  );
}
