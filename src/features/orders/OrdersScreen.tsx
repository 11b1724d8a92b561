import { hasRights, orderResources } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { ErrorInfoView } from '../../ui/states/ErrorInfoView.tsx';
import { paymentOrderStatusTabs, statusGroupsFor } from '../lists/statusTabs.ts';
import type { StatusUpdates } from '../payments/statusUpdates.ts';
import { OrderListPage } from './OrderListPage.tsx';
import { StatusGroupTabs } from './StatusGroupTabs.tsx';

/** Transfers that the customer has ordered, by how far they are. */
export function OrdersScreen({ statusUpdates }: { statusUpdates?: StatusUpdates }) {
  return (
    <AclRightsBuilder>
      {(rights) =>
        hasRights(rights, orderResources) ? (
          <StatusGroupTabs
            title={translate('view_payment_list_payments_label')}
            groups={statusGroupsFor(paymentOrderStatusTabs, rights)}
            statusUpdates={statusUpdates}
          >
            {(group) => <OrderListPage group={group} />}
          </StatusGroupTabs>
        ) : (
          <ErrorInfoView
            header="Brak uprawnień."
            body="Wygląda na to, że nie masz uprawnień aby wyświetlać zlecenia."
            canRetry={false}
          />
        )
      }
    </AclRightsBuilder>
  );
}
