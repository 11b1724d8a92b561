import type { PointOfService } from '../../models/pointsOfService.ts';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { WindowedRows } from '../../ui/lists/WindowedRows.tsx';
import { PointRow } from './PointRow.tsx';

/** Branches and cash machines under one another; there may be thousands. */
export function PointRows({ points }: { points: readonly PointOfService[] }) {
  return (
    <WindowedRows count={points.length} rowHeight={103}>
      {(index) => (
        <div key={points[index]!.id}>
          {index > 0 && <AppDivider inset />}
          <PointRow point={points[index]!} />
        </div>
      )}
    </WindowedRows>
  );
}
