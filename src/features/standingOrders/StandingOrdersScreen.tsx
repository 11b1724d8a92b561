/*
 * Guards the standing order lists by the customer's rights. AclRightsBuilder supplies the rights,
 * which are used twice: first to decide between the tabs and a refusal, then to work out which
 * status groups become tabs. Each group is drawn by its own StandingOrderListView.
 */
import { hasAccess } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { ErrorInfoView } from '../../ui/states/ErrorInfoView.tsx';
import { standingOrderStatusTabs, statusGroupsFor } from '../lists/statusTabs.ts';
import { StatusGroupTabs } from '../orders/StatusGroupTabs.tsx';
import { StandingOrderListView } from './StandingOrderListView.tsx';

/** Transfers that the bank repeats by itself, by how far they are. */
export function StandingOrdersScreen() {
  // The lists are created only inside the allowed branch, so without 'ordersStanding' no
  // StandingOrderListView is mounted. The refusal offers no retry.
  return (
    <AclRightsBuilder>
      {(rights) =>
        hasAccess(rights, 'ordersStanding') ? (
          <StatusGroupTabs
            title={translate('view_payment_standing_list_screen_app_bar_label')}
            groups={statusGroupsFor(standingOrderStatusTabs, rights)}
          >
            {(group) => <StandingOrderListView group={group} />}
          </StatusGroupTabs>
        ) : (
          <ErrorInfoView
            header="Brak uprawnień"
            body="Brak uprawnień do zleceń stałych. Jeżeli problem będzie się powtarzał, skontaktuj się z bankiem w celu weryfikacji przyczyny."
            canRetry={false}
          />
        )
      }
    </AclRightsBuilder>
  );
}
