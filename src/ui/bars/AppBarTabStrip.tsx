import { Tab, TabList } from 'react-aria-components/Tabs';
import { scrollBehavior } from '../motion.ts';
import css from './AppBarTabStrip.module.css';

interface AppBarTabStripProps {
  label: string;
  tabs: readonly { id: string; title: string }[];
}

/** The titles of a screen's tabs, under its bar; more than fit scroll sideways. */
export function AppBarTabStrip({ label, tabs }: AppBarTabStripProps) {
  return (
    <TabList className={css.strip} aria-label={label}>
      {tabs.map(({ id, title }) => (
        <Tab key={id} id={id} className={css.tab} onClick={(event) => show(event.currentTarget)}>
          <span className={css.title}>{title}</span>
        </Tab>
      ))}
    </TabList>
  );
}

/** One that is cut by the edge comes into view, and its neighbours with it. */
function show(tab: Element): void {
  tab.scrollIntoView({ behavior: scrollBehavior(), block: 'nearest', inline: 'center' });
}
