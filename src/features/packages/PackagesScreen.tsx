import { hasRights } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { ErrorInfoView } from '../../ui/states/ErrorInfoView.tsx';
import { packageStatusTabs } from '../lists/statusTabs.ts';
import { StatusGroupTabs } from '../orders/StatusGroupTabs.tsx';
import { PackageListPage } from './PackageListPage.tsx';

/** Orders that a company signs together, by how far they are. */
export function PackagesScreen() {
  return (
    <AclRightsBuilder>
      {(rights) =>
        hasRights(rights, ['corpo', 'ordersPackages'], { all: true }) ? (
          <StatusGroupTabs
            title={translate('view_packages_list_packages_label')}
            groups={packageStatusTabs.corporateTabs}
          >
            {(group) => <PackageListPage group={group} />}
          </StatusGroupTabs>
        ) : (
          <ErrorInfoView
            header="Brak uprawnień"
            body="Brak uprawnień do paczek. Jeżeli problem będzie się powtarzał, skontaktuj się z bankiem w celu weryfikacji przyczyny."
            canRetry={false}
          />
        )
      }
    </AclRightsBuilder>
  );
}
