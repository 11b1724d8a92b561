import { translate } from '../../core/translate.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';

/** Who may use the account. */
export function AuthorizedPeopleSection({ account }: { account: AccountModel }) {
  const { ownerAddress, ownerModulo, realAgents, realCoOwners } = account;
  return (
    <DetailsSection title={translate('views_account_details_authorized_people_label')}>
      <div>
        <LabelValueRow
          label={translate('views_account_details_authorized_people_owner')}
          value={ownerModulo}
        />
        {ownerAddress && <AppTextView text={ownerAddress} colour="text-2" />}
      </div>
      <LabelValueRow
        label={translate('views_account_details_authorized_people_coowners')}
        value={realCoOwners}
      />
      <LabelValueRow
        label={translate('views_account_details_authorized_people_real_agents')}
        value={realAgents}
      />
    </DetailsSection>
  );
}
