import { type ReactNode, useRef } from 'react';
import { NEVER } from 'rxjs';
import { useStream } from '../../core/bloc/hooks.ts';
import { translate } from '../../core/translate.ts';
import { TabbedScreen } from '../../ui/layout/TabbedScreen.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import type { StatusGroup } from '../lists/statusTabs.ts';
import { paymentStages } from '../payments/stages.ts';
import type { StatusUpdates } from '../payments/statusUpdates.ts';
import css from './StatusGroupTabs.module.css';

interface StatusGroupTabsProps {
  title: string;
  groups: readonly StatusGroup[];
  /** The groups of packages, which stand in the tabs of the same names. */
  packageGroups?: readonly StatusGroup[];
  /** Who comes from a result finds the tab that holds what he has signed. */
  statusUpdates?: StatusUpdates;
  children: (group: StatusGroup) => ReactNode;
}

/** A screen with a tab for each group of statuses. */
export function StatusGroupTabs(props: StatusGroupTabsProps) {
  const { title, groups, packageGroups = [], statusUpdates = NEVER, children } = props;
  const status = useStream(statusUpdates, null)?.status ?? 0;
  const holder = [...groups, ...packageGroups].find(({ statusIds }) => statusIds.includes(status));
  const isWaiting = status !== 0 && !holder && !paymentStages.refused.includes(status);
  // On its way from one status to the next the signed item may be in no tab.
  const latestHolder = useRef(groups[0]!);
  latestHolder.current = holder ?? latestHolder.current;
  return (
    <TabbedScreen
      title={title}
      initial={latestHolder.current.name}
      tabs={groups.map((group) => ({
        id: group.name,
        title: translate(group.name),
        view: (
          <>
            {isWaiting && (
              <NoContentView
                className={css.notice}
                header="Bank przetwarza Twoją operację"
                body="Pojawi się na liście po przetworzeniu."
              />
            )}
            {children(group)}
          </>
        ),
      }))}
    />
  );
}
