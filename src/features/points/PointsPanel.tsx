import { AppBarTabStrip } from '../../ui/bars/AppBarTabStrip.tsx';
import { useTabs } from '../../ui/bars/useTabs.ts';
import { TabPanel } from '../../ui/layout/TabPanel.tsx';
import { CountBadge } from '../../ui/marks/CountBadge.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { PointRows } from './PointRows.tsx';
import { PokSearchField } from './PokSearchField.tsx';
import type { LoadedPoints } from './pointsOfServiceBloc.ts';
import { SlidingPanel } from './SlidingPanel.tsx';
import css from './PointsPanel.module.css';

interface PointsPanelProps {
  loaded: LoadedPoints;
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
  onSearch: (text: string) => void;
}

/** The lists of branches and cash machines, which slide over the map. */
export function PointsPanel({ loaded, isOpen, onOpenChange, onSearch }: PointsPanelProps) {
  const tabs = [
    { id: 'atm', title: 'Bankomaty', points: loaded.atmPoints },
    { id: 'department', title: 'Placówki', points: loaded.branchPoints },
    { id: 'altogether', title: 'Wszystkie', points: loaded.allPoints },
  ];
  const { nearbyCount } = loaded.points;
  const choice = useTabs('atm');
  const { points } = tabs.find(({ id }) => id === choice.chosen)!;

  function search(text: string): void {
    onSearch(text);
    // What is found begins at the top.
    document.getElementById(choice.panelId)?.scrollTo({ top: 0 });
  }

  return (
    <SlidingPanel
      isOpen={isOpen}
      onOpenChange={onOpenChange}
      head={
        <>
          <span className={css.title}>W Twojej okolicy</span>
          {nearbyCount !== null && <CountBadge count={nearbyCount} large />}
        </>
      }
      actions={['Pokaż listę', 'Pokaż mapę']}
    >
      <div className={css.tabs}>
        <AppBarTabStrip label="Rodzaj miejsca" tabs={tabs} choice={choice} />
        <PokSearchField onSearch={search} />
        <TabPanel choice={choice} className={css.list}>
          <PointRows points={points} />
          {points.length === 0 && (
            <NoContentView
              className={css.notice}
              header="Brak wyników do wyświetlenia"
              body="Lista jest pusta"
            />
          )}
        </TabPanel>
      </div>
    </SlidingPanel>
  );
}
