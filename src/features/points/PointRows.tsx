import type { PointOfService } from '../../models/pointsOfService.ts';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { WindowedRows } from '../../ui/lists/WindowedRows.tsx';
import { PointRow } from './PointRow.tsx';

/** Branches and cash machines under one another; there may be thousands. */
export function PointRows({ points }: { points: readonly PointOfService[] }) {
  return (
    <WindowedRows items={points} rowHeight={103}>
      {(point, above) => (
        <>
          {above && <AppDivider inset />}
          <PointRow point={point} />
        </>
      )}
    </WindowedRows>
  );
}
