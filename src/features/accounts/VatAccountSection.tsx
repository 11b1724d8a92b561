import { translate } from '../../core/translate.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { AccountNumberCopyRow } from '../../ui/details/AccountNumberCopyRow.tsx';
import { AmountRow } from '../../ui/details/AmountRow.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';

/** The account that belongs to a company's account and holds the VAT of its invoices. */
export function VatAccountSection({ account }: { account: AccountModel }) {
  const { currency, vatAccountAvailableAmount, vatAccountBalance, vatAccountNrb } = account;
  if (!vatAccountNrb) return null;
  return (
    <DetailsSection title={translate('views_account_details_vat_label')}>
      <AccountNumberCopyRow number={vatAccountNrb} />
      <div>
        <AmountRow
          label={translate('views_account_details_vat_available_amount')}
          amount={vatAccountAvailableAmount}
          currency={currency}
          size={16}
          weight={600}
        />
        <AmountRow
          label={translate('views_account_details_vat_balance')}
          amount={vatAccountBalance}
          currency={currency}
          size={12}
        />
      </div>
    </DetailsSection>
  );
}
