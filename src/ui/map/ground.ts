import type { Feature, FeatureCollection, Geometry, Position } from 'geojson';
import address from './ground.json?url';
import type { GroundPart } from './groundStyle.ts';

/** Lines as `scripts/ground/cut.ts` packs them. */
type Packed = readonly number[];
type Place = readonly [name: string, longitude: number, latitude: number, rank: number, reach?: number];

interface GroundData {
  sea: readonly (readonly Packed[])[];
  lakes: readonly (readonly Packed[])[];
  rivers: readonly Packed[];
  home: readonly Packed[];
  borders: readonly Packed[];
  places: readonly Place[];
}

/** The parts of the map that comes with the application. */
export type Ground = Record<GroundPart, FeatureCollection>;

export async function loadGround(): Promise<Ground> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error('The map of the application is missing.');
  const { sea, lakes, rivers, home, borders, places }: GroundData = await answer.json();
  const polygon = (rings: readonly Packed[]) =>
    feature({ type: 'Polygon', coordinates: rings.map((ring) => closed(unpack(ring))) });
  const line = (packed: Packed) => feature({ type: 'LineString', coordinates: unpack(packed) });
  return {
    water: collection([...sea, ...lakes].map(polygon)),
    rivers: collection(
      rivers.map((river) => feature({ type: 'LineString', coordinates: smooth(unpack(river)) })),
    ),
    home: collection([polygon(home)]),
    borders: collection(borders.map(line)),
    places: collection(
      places.map(([name, longitude, latitude, rank, reach]) =>
        feature({ type: 'Point', coordinates: [longitude, latitude] }, { name, rank, reach }),
      ),
    ),
  };
}

const feature = (geometry: Geometry, properties: Feature['properties'] = null): Feature => ({
  type: 'Feature',
  properties,
  geometry,
});

const collection = (features: Feature[]): FeatureCollection => ({ type: 'FeatureCollection', features });

const closed = (ring: Position[]): Position[] => [...ring, ring[0]!];

/** Two numbers for each point: the way from the one before, in ten thousandths of a degree. */
function unpack(packed: Packed): Position[] {
  const line: Position[] = [];
  let [x, y] = [0, 0];
  for (let i = 0; i < packed.length; i += 2) {
    x += packed[i]!;
    y += packed[i + 1]!;
    line.push([x / 10_000, y / 10_000]);
  }
  return line;
}

/** Steps between two points of a curve. */
const steps = 8;

/** A curve through all points. */
function smooth(line: Position[]): Position[] {
  const at = (i: number) => line[Math.min(Math.max(i, 0), line.length - 1)]!;
  return line.flatMap((point, i) => {
    if (i === line.length - 1) return [point];
    const around = [at(i - 1), point, at(i + 1), at(i + 2)];
    return Array.from({ length: steps }, (_, step) =>
      [0, 1].map((axis) => {
        const [a, b, c, d] = around.map((position) => position[axis]!) as [number, number, number, number];
        const t = step / steps;
        return b + (t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * b - a - 3 * c + d)))) / 2;
      }),
    );
  });
}
