import type { ReactNode } from 'react';
import { AppBarTabStrip } from '../bars/AppBarTabStrip.tsx';
import { AppTopBar, type AppTopBarProps } from '../bars/AppTopBar.tsx';
import { useTabs } from '../bars/useTabs.ts';
import { CrossFade } from './CrossFade.tsx';
import { TabPanel } from './TabPanel.tsx';
import css from './TabbedScreen.module.css';

export interface ScreenTab {
  id: string;
  title: string;
  view: ReactNode;
}

interface TabbedScreenProps extends Omit<AppTopBarProps, 'bottom'> {
  tabs: readonly ScreenTab[];
  /** The tab until the customer does something here; the first without it. */
  initial?: string;
  onSelect?: (id: string) => void;
}

/** A screen whose content is spread over tabs. Only the chosen one is there. */
export function TabbedScreen({ tabs, initial = tabs[0]!.id, onSelect, ...bar }: TabbedScreenProps) {
  const choice = useTabs(initial, onSelect);
  return (
    <div className={css.screen} onPointerDownCapture={choice.keep} onKeyDownCapture={choice.keep}>
      <AppTopBar
        {...bar}
        bottom={<AppBarTabStrip label={bar.title ?? 'Zakładki'} tabs={tabs} choice={choice} />}
      />
      <main className={css.content}>
        <CrossFade id={choice.chosen}>
          <TabPanel choice={choice} className={css.panel}>
            {tabs.find(({ id }) => id === choice.chosen)?.view}
          </TabPanel>
        </CrossFade>
      </main>
    </div>
  );
}
