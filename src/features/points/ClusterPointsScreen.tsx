import type { PointOfService } from '../../models/pointsOfService.ts';
import { AwaitedView } from '../../ui/gates/AwaitedView.tsx';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { WindowedRows } from '../../ui/lists/WindowedRows.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { PointRow } from './PointRow.tsx';
import css from './ClusterPointsScreen.module.css';

/** What stands for one marker on the map. */
export function ClusterPointsScreen({ points }: { points: Promise<readonly PointOfService[]> }) {
  return (
    <ScreenFrame title="Wiele miejsc" className={css.list}>
      <AwaitedView load={() => points}>
        {(places) =>
          places.length === 0 ? (
            <NoContentView className={css.notice} header={null} body="Brak miejsc w tym punkcie." />
          ) : (
            <WindowedRows count={places.length} rowHeight={103}>
              {(index) => (
                <div key={places[index]!.id}>
                  {index > 0 && <AppDivider inset />}
                  <PointRow point={places[index]!} />
                </div>
              )}
            </WindowedRows>
          )
        }
      </AwaitedView>
    </ScreenFrame>
  );
}
