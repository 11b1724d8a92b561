import { AclFlag, hasBits } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { CopyableRow } from '../../ui/details/CopyableRow.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatIban } from '../../ui/format/accountNumbers.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { formatRateText } from '../../ui/format/numbers.ts';
import { textOrDashes } from '../../ui/format/texts.ts';

/** What others need to send money from abroad, and how the account works. */
export function AccountDataSection({ account }: { account: AccountModel }) {
  const { dateOpen, nrb, rate, rights, swift } = account;
  return (
    <DetailsSection title={translate('views_account_details_account_data_label')}>
      <CopyableRow label={translate('views_account_details_iban')} value={nrb && formatIban(`PL${nrb}`)} />
      {hasBits(rights, AclFlag.details) && (
        <>
          <CopyableRow label={translate('views_account_details_bic_swift')} value={swift} />
          <LabelValueRow
            label={translate('views_account_details_rate')}
            value={`${textOrDashes(formatRateText(rate))}%`}
          />
          <LabelValueRow label="Data otwarcia rachunku" value={formatDateText(dateOpen)} />
        </>
      )}
    </DetailsSection>
  );
}
