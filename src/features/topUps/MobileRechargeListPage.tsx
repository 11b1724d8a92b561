/*
 * Lists the top-ups of one status group under a total and opens the one that is pressed. The
 * group's status ids select the list that the PagedListBloc loads; SummedList shares that bloc and
 * draws a TopUpRow for every item.
 */
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { MobileRecharge } from '../../models/mobileRecharges.ts';
import { formatPhoneNumber } from '../../ui/format/accountNumbers.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { orderStatusIcon } from '../../ui/marks/orderStatus.ts';
import { OrderListTile } from '../../ui/rows/OrderListTile.tsx';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { SummedList } from '../orders/SummedList.tsx';
import { MobileRechargeDetailsScreen } from './MobileRechargeDetailsScreen.tsx';

/** All top-ups of a group, with what they come to. */
export function MobileRechargeListPage({ group }: { group: StatusGroup }) {
  // The bloc is built inside a function, which leaves its creation to useOwnBloc instead of making
  // a new one on each render.
  const topUps = useOwnBloc(() => new PagedListBloc(lists.mobileRecharges(group.statusIds)));
  return (
    <SummedList
      bloc={topUps}
      title={translate('view_mobile_recharges_list_app_bar_label')}
      caption="Suma"
      noContent={{
        header: translate('view_mobile_recharges_list_no_content_title'),
        body: translate('view_mobile_recharges_list_no_content_body'),
      }}
    >
      {(topUp) => <TopUpRow topUp={topUp} />}
    </SummedList>
  );
}

function TopUpRow({ topUp }: { topUp: MobileRecharge }) {
  const { phoneNumber, operatorName, orderStatusId, status, creationDate, amount } = topUp;
  // Empty parts are dropped before joining, so a top-up without an operator shows just "5 stycznia
  // 2027" and no leading comma. With both parts present they are separated by a comma. The pressed
  // top-up is passed on whole, and the details screen uses it as its starting item.
  return (
    <OrderListTile
      icon={orderStatusIcon(orderStatusId)}
      title={formatPhoneNumber(phoneNumber)}
      subtitle={[operatorName, formatDateText(creationDate)].filter(Boolean).join(', ')}
      statusId={orderStatusId}
      status={status}
      creationDate={creationDate}
      amount={amount}
      currency="PLN"
      onPress={() => void pushScreen(<MobileRechargeDetailsScreen topUp={topUp} />)}
    />
  );
}
