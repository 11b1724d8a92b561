import type { KeyboardEvent } from 'react';
import { scrollBehavior } from '../motion.ts';
import type { TabChoice } from './useTabs.ts';
import css from './AppBarTabStrip.module.css';

interface AppBarTabStripProps {
  label: string;
  tabs: readonly { id: string; title: string }[];
  choice: TabChoice;
}

/** The titles of a screen's tabs, under its bar; more than fit scroll sideways. */
export function AppBarTabStrip({ label, tabs, choice }: AppBarTabStripProps) {
  const { chosen, choose, tabId, panelId } = choice;

  function step(event: KeyboardEvent<HTMLElement>): void {
    const at = tabs.findIndex(({ id }) => id === chosen);
    const target = { ArrowLeft: at - 1, ArrowRight: at + 1, Home: 0, End: -1 }[event.key];
    if (target === undefined) return;
    event.preventDefault();
    const { id } = tabs.at(target % tabs.length)!;
    choose(id);
    const tab = document.getElementById(tabId(id))!;
    tab.focus({ preventScroll: true });
    show(tab);
  }

  return (
    <div className={css.strip} role="tablist" aria-label={label} onKeyDown={step}>
      {tabs.map(({ id, title }) => (
        <button
          key={id}
          type="button"
          role="tab"
          id={tabId(id)}
          className={css.tab}
          aria-selected={id === chosen}
          aria-controls={id === chosen ? panelId : undefined}
          tabIndex={id === chosen ? 0 : -1}
          onClick={({ currentTarget }) => {
            choose(id);
            show(currentTarget);
          }}
        >
          <span className={css.title}>{title}</span>
        </button>
      ))}
    </div>
  );
}

/** Brings a title that the edge cuts into view, and its neighbours with it. */
function show(tab: Element): void {
  tab.scrollIntoView({ behavior: scrollBehavior(), block: 'nearest', inline: 'center' });
}
