import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { translate } from '../../core/translate.ts';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { OrderListFilterBar } from '../orders/OrderListFilterBar.tsx';
import { SummedList } from '../orders/SummedList.tsx';
import { PackageAdvancedFiltersScreen } from './PackageAdvancedFiltersScreen.tsx';
import { PackageRow } from './PackageRow.tsx';

/** All packages of a group, with what they come to. */
export function PackageListPage({ group: { statusIds } }: { group: StatusGroup }) {
  const packages = useOwnBloc(() => new PagedListBloc(lists.packages(statusIds)));
  return (
    <>
      <OrderListFilterBar
        list={packages}
        field="status"
        statuses={statusIds}
        filters={<PackageAdvancedFiltersScreen packages={packages} />}
      />
      <SummedList
        bloc={packages}
        title={translate('view_packages_list_packages_summary_title')}
        caption={translate('view_packages_list_packages_summary_label')}
      >
        {(item) => <PackageRow item={item} />}
      </SummedList>
    </>
  );
}
