import type { ReactNode } from 'react';
import { translate } from '../../core/translate.ts';
import { TabbedScreen } from '../../ui/layout/TabbedScreen.tsx';
import type { StatusGroup } from '../lists/statusTabs.ts';

interface StatusGroupTabsProps {
  title: string;
  groups: readonly StatusGroup[];
  children: (group: StatusGroup) => ReactNode;
}

/** A screen with a tab for each group of statuses. */
export function StatusGroupTabs({ title, groups, children }: StatusGroupTabsProps) {
  return (
    <TabbedScreen
      title={title}
      tabs={groups.map((group) => ({
        id: group.name,
        title: translate(group.name),
        view: children(group),
      }))}
    />
  );
}
