import { type ContextType, type ReactNode, useContext, useRef, useState } from 'react';
import { ArrivalContext, beginArrival } from '../../core/bloc/arrival.ts';
import { useFrameLater } from '../../core/frameLater.ts';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { useKept } from '../../core/navigation/page.ts';
import { HistoryScreen } from '../history/HistoryScreen.tsx';
import { askToLogOut } from '../login/sessionDialogs.tsx';
import { useNewsToRead } from '../news/useNewsToRead.tsx';
import { TransfersMenuScreen } from '../transfers/TransfersMenuScreen.tsx';
import { MainNavigationBar, type NavigationItem } from './MainNavigationBar.tsx';
import { MoreMenuScreen } from './MoreMenuScreen.tsx';
import { StartTabPage } from './StartTabPage.tsx';
import css from './HomeScreen.module.css';

interface Section extends NavigationItem {
  view: () => ReactNode;
}

const start: Section = {
  key: 'nav_home',
  label: 'Start',
  icon: 'home',
  size: 24,
  view: () => <StartTabPage />,
};

const sections: readonly Section[] = [
  start,
  {
    key: 'nav_history',
    label: 'Historia',
    icon: 'history',
    size: 28,
    viewBox: '-2 0 28 28',
    view: () => <HistoryScreen />,
  },
  {
    key: 'nav_payment',
    label: 'Przelew',
    icon: 'arrows-right-left',
    size: 24,
    view: () => <TransfersMenuScreen />,
  },
  { key: 'nav_more', label: 'Więcej', icon: 'menu-2', size: 22, view: () => <MoreMenuScreen /> },
];

/** Where the customer is after his login. */
export function HomeScreen({ tab }: { tab: number }) {
  const kept = useKept({ tab });
  const [chosen, setSection] = useState({ current: kept.tab, arrived: useContext(ArrivalContext) });
  const { current } = chosen;
  const shown = useFrameLater(chosen);
  function setCurrent(next: number): void {
    if (next === current) return;
    kept.tab = next;
    setSection({ current: next, arrived: beginArrival() });
  }
  const section = sections[shown.current] ?? start;
  // The start stays as he left it, and his money is there at once when he comes back. The others begin anew.
  const hasStart = useRef(false);
  hasStart.current ||= section === start;
  const drawn = hasStart.current && section !== start ? [start, section] : [section];
  useNewsToRead();

  useBackKey(() => {
    if (current === 0) void askToLogOut();
    else setCurrent(0);
    return true;
  });

  return (
    <>
      {drawn.map((one) => (
        <SectionView key={one.key} section={one} arrived={shown.arrived} isHidden={one !== section} />
      ))}
      <MainNavigationBar items={sections} current={current} onSelect={setCurrent} />
    </>
  );
}

interface SectionViewProps {
  section: Section;
  arrived: ContextType<typeof ArrivalContext>;
  isHidden: boolean;
}

function SectionView({ section, arrived, isHidden }: SectionViewProps) {
  const [content] = useState(() => <ArrivalContext value={arrived}>{section.view()}</ArrivalContext>);
  return (
    <div className={css.section} hidden={isHidden}>
      {content}
    </div>
  );
}
