import type { PointOfService } from '../../models/pointsOfService.ts';
import { AwaitedView } from '../../ui/gates/AwaitedView.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { PointRows } from './PointRows.tsx';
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
            <PointRows points={places} />
          )
        }
      </AwaitedView>
    </ScreenFrame>
  );
}
