/*
 * Shows the customer's top-ups in tabs by status, or a refusal when the 'mobileRecharge' right is
 * missing. The same rights then decide which status groups become tabs, and each tab's content is
 * a MobileRechargeListPage for its group.
 */
import { hasAccess } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { ErrorInfoView } from '../../ui/states/ErrorInfoView.tsx';
import { mobileRechargeStatusTabs, statusGroupsFor } from '../lists/statusTabs.ts';
import { StatusGroupTabs } from '../orders/StatusGroupTabs.tsx';
import type { StatusUpdates } from '../payments/statusUpdates.ts';
import { MobileRechargeListPage } from './MobileRechargeListPage.tsx';

/** The customer's phone top-ups, by how far they are. */
export function MobileRechargesScreen({ statusUpdates }: { statusUpdates?: StatusUpdates }) {
  // statusUpdates is optional and goes to StatusGroupTabs untouched; a caller without any leaves
  // it undefined. The refusal branch ignores it, as no tabs exist there to receive it.
  return (
    <AclRightsBuilder>
      {(rights) =>
        hasAccess(rights, 'mobileRecharge') ? (
          <StatusGroupTabs
            title={translate('view_mobile_recharges_list_app_bar_label')}
            groups={statusGroupsFor(mobileRechargeStatusTabs, rights)}
            statusUpdates={statusUpdates}
          >
            {(group) => <MobileRechargeListPage group={group} />}
          </StatusGroupTabs>
        ) : (
          <ErrorInfoView
            header="Brak uprawnień"
            body="Brak uprawnień do doładowań. Jeżeli problem będzie się powtarzał, skontaktuj się z bankiem w celu weryfikacji przyczyny."
            canRetry={false}
          />
        )
      }
    </AclRightsBuilder>
  );
}
