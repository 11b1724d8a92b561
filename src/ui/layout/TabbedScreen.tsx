import type { ReactNode } from 'react';
import { TabPanel, Tabs } from 'react-aria-components/Tabs';
import { AppBarTabStrip } from '../bars/AppBarTabStrip.tsx';
import { AppTopBar, type AppTopBarProps } from '../bars/AppTopBar.tsx';
import css from './TabbedScreen.module.css';

export interface ScreenTab {
  id: string;
  title: string;
  view: ReactNode;
}

interface TabbedScreenProps extends Omit<AppTopBarProps, 'bottom'> {
  tabs: readonly ScreenTab[];
  /** The tab on opening; the first without it. */
  initial?: string;
  onSelect?: (id: string) => void;
}

/** A screen whose content is spread over tabs. Only the chosen one is there. */
export function TabbedScreen({ tabs, initial, onSelect, ...bar }: TabbedScreenProps) {
  return (
    <Tabs
      className={css.screen}
      defaultSelectedKey={initial}
      onSelectionChange={(key) => onSelect?.(String(key))}
    >
      <AppTopBar {...bar} bottom={<AppBarTabStrip label={bar.title ?? 'Zakładki'} tabs={tabs} />} />
      <main className={css.content}>
        {tabs.map(({ id, view }) => (
          <TabPanel key={id} id={id} className={css.panel}>
            {view}
          </TabPanel>
        ))}
      </main>
    </Tabs>
  );
}
