import { translate } from '../../core/translate.ts';
import type { PointOfService } from '../../models/pointsOfService.ts';
import { formatCountWithNoun } from '../../ui/format/numbers.ts';

export const iconOf = ({ pokType }: PointOfService) => (pokType === 'atm' ? 'cash' : 'building-bank');

/** Street, then town. The bank keeps the town of a branch in another field than that of a cash machine. */
export function addressLines({ pokType, street, zipCode, city, place }: PointOfService): string[] {
  const town = pokType === 'atm' ? [zipCode, city].filter(Boolean).join(' ') : place;
  return [street, town].filter((line): line is string => !!line);
}

/** For those who do not see the marker's picture. */
export const placeOf = (point: PointOfService): string =>
  [point.pokType === 'atm' ? 'Bankomat' : 'Placówka', point.name, point.street].filter(Boolean).join(', ');

export const clusterCount = (count: number): string =>
  formatCountWithNoun(
    count,
    translate('widget_pok_info_cluster_places_1'),
    translate('widget_pok_info_cluster_places_2'),
    translate('widget_pok_info_cluster_places_3'),
  );
