import { hasAccess, hasRights, orderResources } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { ErrorInfoView } from '../../ui/states/ErrorInfoView.tsx';
import { packageStatusTabs, paymentOrderStatusTabs, statusGroupsFor } from '../lists/statusTabs.ts';
import { CurrentPackagesBox } from '../packages/CurrentPackagesBox.tsx';
import type { StatusUpdates } from '../payments/statusUpdates.ts';
import { CurrentOrdersBox } from './CurrentOrdersBox.tsx';
import { StatusGroupTabs } from './StatusGroupTabs.tsx';

/** What a company has ordered, one by one and in packages. */
export function OrdersAndPackagesScreen({ statusUpdates }: { statusUpdates?: StatusUpdates }) {
  return (
    <AclRightsBuilder>
      {(rights) => {
        const seesOrders = hasRights(rights, orderResources);
        const seesPackages = hasAccess(rights, 'ordersPackages');
        if (!seesOrders && !seesPackages)
          return (
            <ErrorInfoView
              header="Brak uprawnień"
              body="Brak uprawnień do zleceń i paczek. Jeżeli problem będzie się powtarzał, skontaktuj się z bankiem w celu weryfikacji przyczyny."
              canRetry={false}
            />
          );
        const groups = statusGroupsFor(paymentOrderStatusTabs, rights);
        const packageGroups = seesPackages ? statusGroupsFor(packageStatusTabs, rights) : [];
        return (
          <StatusGroupTabs
            title={translate('view_payment_list_payments_and_packages_label')}
            groups={groups}
            packageGroups={packageGroups}
            statusUpdates={statusUpdates}
          >
            {(group) => {
              const packages = packageGroups.find(({ name }) => name === group.name);
              return (
                <>
                  {seesOrders && <CurrentOrdersBox group={group} statusUpdates={statusUpdates} />}
                  {packages && <CurrentPackagesBox group={packages} statusUpdates={statusUpdates} />}
                </>
              );
            }}
          </StatusGroupTabs>
        );
      }}
    </AclRightsBuilder>
  );
}
