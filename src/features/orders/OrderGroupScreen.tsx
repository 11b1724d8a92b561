import { translate } from '../../core/translate.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { OrderListPage } from './OrderListPage.tsx';

export function OrderGroupScreen({ group }: { group: StatusGroup }) {
  return (
    <ScreenFrame title={translate(group.name)}>
      <OrderListPage group={group} />
    </ScreenFrame>
  );
}
