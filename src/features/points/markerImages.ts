import type { PointOfService } from '../../models/pointsOfService.ts';
import { currentTheme } from '../../ui/theme/variables.ts';

/** The picture that stands for a point on the map. */
export function markerImageFor({ pokType }: PointOfService): string {
  const { atm, branch } = currentTheme().markers;
  return pokType === 'atm' ? atm : branch;
}
