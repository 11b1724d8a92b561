import { translate } from '../../core/translate.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { PackageListPage } from './PackageListPage.tsx';

export function PackageGroupScreen({ group }: { group: StatusGroup }) {
  return (
    <ScreenFrame title={translate(group.name)}>
      <PackageListPage group={group} />
    </ScreenFrame>
  );
}
