import type { Location } from '../../platform/geolocator.ts';
import { textOrDashes } from '../../ui/format/texts.ts';

const earthRadius = 6372.8;
const radians = Math.PI / 180;

/** Along the surface of the earth. */
export function distanceKm(one: Location, other: Location): number {
  const halfSine = (from: number, to: number) => Math.sin(((to - from) * radians) / 2) ** 2;
  const between =
    halfSine(one.latitude, other.latitude) +
    halfSine(one.longitude, other.longitude) *
      Math.cos(one.latitude * radians) *
      Math.cos(other.latitude * radians);
  return 2 * Math.asin(Math.sqrt(between)) * earthRadius;
}

/** "1,23 km", "457 m", or "---" where nobody knows it. */
export function distanceText(kilometres: number | null): string {
  if (kilometres === null) return textOrDashes(null);
  if (kilometres < 1) return `${Math.round(kilometres * 1000)} m`;
  return `${kilometres.toFixed(2).replace('.', ',')} km`;
}
