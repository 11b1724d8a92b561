import { lists } from '../../core/lists/lists.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import { PaymentPackage } from '../../models/orders.ts';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { CurrentItemsBox } from '../orders/CurrentItemsBox.tsx';
import { type StatusUpdates, useSigned } from '../payments/statusUpdates.ts';
import { PackageGroupScreen } from './PackageGroupScreen.tsx';
import { PackageRow } from './PackageRow.tsx';

interface CurrentPackagesBoxProps {
  group: StatusGroup;
  statusUpdates?: StatusUpdates;
}

/** The latest packages of a group. */
export function CurrentPackagesBox({ group, statusUpdates }: CurrentPackagesBoxProps) {
  return (
    <CurrentItemsBox
      definition={lists.currentPackages(group.statusIds)}
      id="packageId"
      signed={useSigned(statusUpdates, PaymentPackage, group.statusIds)}
      title={translate('view_packages_list_packages_summary_title')}
      caption={translate('view_packages_list_packages_summary_label')}
      empty={{
        header: translate('view_packages_list_packages_no_content_title'),
        body: translate('view_packages_list_packages_no_content_label'),
      }}
      onOpenAll={() => void pushScreen(<PackageGroupScreen group={group} />)}
    >
      {(item) => <PackageRow key={item.packageId} item={item} />}
    </CurrentItemsBox>
  );
}
