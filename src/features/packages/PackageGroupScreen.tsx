import { translate } from '../../core/translate.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { PackageListPage } from './PackageListPage.tsx';

export function PackageGroupScreen({ group: { name, statusIds } }: { group: StatusGroup }) {
  return (
    <ScreenFrame title={translate(name)}>
      <PackageListPage statusIds={statusIds} />
    </ScreenFrame>
  );
}
