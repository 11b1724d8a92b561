import { Random } from '../../bank/data/random.ts';
import { isDistrict, reachOf, type Town } from './places.ts';
import { distance, isInside, type Line, type Point, type Polygon } from './shapes.ts';

/** A town with a bank: its postal area, then longitude and latitude of each branch and each cash machine. */
export type BankTown = [name: string, postalArea: string, branches: number[], machines: number[]];

/** What water a cash machine must not stand in. */
export interface Water {
  waters: readonly Polygon[];
  rivers: readonly Line[];
}

/** By the regions of GeoNames: the first digits of the capital, and those around it. */
const postalAreas: Readonly<Record<string, readonly [string, string]>> = {
  72: ['50', '55'],
  73: ['85', '87'],
  74: ['90', '95'],
  75: ['20', '21'],
  76: ['65', '66'],
  77: ['31', '32'],
  78: ['00', '05'],
  79: ['45', '46'],
  80: ['35', '37'],
  81: ['15', '16'],
  82: ['80', '83'],
  83: ['40', '41'],
  84: ['25', '26'],
  85: ['10', '11'],
  86: ['60', '62'],
  87: ['70', '72'],
};

const kilometre = 1 / 111.2;

/** One cash machine for so many people, and one branch. */
const peopleOfMachine = 9_000;
const peopleOfBranch = 130_000;

export function bankTowns(towns: readonly Town[], water: Water): BankTown[] {
  return towns
    .filter((town) => town.inhabitants >= 10_000 && !isDistrict(town, towns))
    .map((town) => {
      const random = new Random(town.name);
      const places = (count: number) =>
        Array.from({ length: Math.ceil(count) }, () => placeIn(town, random, water)).flat();
      const [capital, around] = postalAreas[town.region]!;
      const branches = town.inhabitants < 40_000 ? 0 : town.inhabitants / peopleOfBranch;
      return [
        town.name,
        town.isCapital ? capital : around,
        places(branches),
        places(town.inhabitants / peopleOfMachine),
      ];
    });
}

/** The nearer to the middle, the more there are. */
function placeIn({ longitude, latitude, inhabitants }: Town, random: Random, water: Water): Point {
  const reach = reachOf(inhabitants) * kilometre;
  for (let attempt = 0; attempt < 100; attempt++) {
    const away = reach * random.next() ** 0.8;
    const turn = random.next() * 2 * Math.PI;
    const stretch = 1 / Math.cos((latitude * Math.PI) / 180);
    const place: Point = [longitude + Math.cos(turn) * away * stretch, latitude + Math.sin(turn) * away];
    if (!isWet(place, water)) return place.map((degrees) => Math.round(degrees * 10_000) / 10_000) as Point;
  }
  return [longitude, latitude];
}

function isWet(place: Point, { waters, rivers }: Water): boolean {
  const bank = 0.25 * kilometre;
  return (
    waters.some((rings) => rings.filter((ring) => isInside(place, ring)).length % 2 === 1) ||
    rivers.some((river) => river.some((point, i) => i > 0 && distance(place, river[i - 1]!, point) < bank))
  );
}
