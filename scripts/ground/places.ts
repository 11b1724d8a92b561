import { districts, polishNames, smallerTownsAbroad, townsAbroad } from './names.ts';

/** A name on the map. The rank says from how far it is seen; parts of a town have the last one. */
export type Place = [name: string, longitude: number, latitude: number, rank: number, reach?: number];

export interface Town {
  name: string;
  longitude: number;
  latitude: number;
  inhabitants: number;
  region: string;
  /** The town's county. From number 61 on a county is one town. */
  county: string;
  /** Whether it is the capital of its region, or of the country. */
  isCapital: boolean;
}

/** Ranks 1 to 7 by the number of people, and 8 for parts of a town. */
const steps = [300_000, 100_000, 40_000, 15_000, 5_000, 2_000];
const districtRank = steps.length + 2;

/** Reads the columns of a GeoNames file. */
export function readTowns(text: string): Town[] {
  const rows = text.split('\n').map((line) => line.split('\t'));
  return rows
    .filter((row) => row[8] === 'PL')
    .map((row) => ({
      name: polishNames[row[1]!] ?? row[1]!,
      latitude: Number(row[4]),
      longitude: Number(row[5]),
      region: row[10]!,
      county: row[11]!,
      isCapital: row[7] === 'PPLA' || row[7] === 'PPLC',
      inhabitants: Number(row[14]),
    }));
}

/** Parts of towns that are a county of their own. */
export function isDistrict({ county, inhabitants }: Town, towns: readonly Town[]): boolean {
  if (Number(county.slice(2)) < 61) return false;
  return towns.some((other) => other.county === county && other.inhabitants > inhabitants);
}

export function placesOf(towns: readonly Town[]): Place[] {
  const round = (degrees: number) => Math.round(degrees * 10_000) / 10_000;
  const own = towns.flatMap((town): Place[] => {
    const { name, longitude, latitude, inhabitants } = town;
    const at = [round(longitude), round(latitude)] as const;
    if (isDistrict(town, towns)) {
      // Some are no names, but descriptions.
      const isName = name.length <= 20 && !name.startsWith('Rejon') && !/-\p{Lu}/u.test(name);
      return isName ? [[name, ...at, districtRank]] : [];
    }
    const rank = steps.findIndex((least) => inhabitants >= least) + 1 || steps.length + 1;
    return [rank <= 5 ? [name, ...at, rank, reachOf(inhabitants)] : [name, ...at, rank]];
  });
  const ranked =
    (rank: number) =>
    (place: readonly [string, number, number]): Place => [...place, rank];
  const abroad = [...townsAbroad.map(ranked(1)), ...smallerTownsAbroad.map(ranked(3))];
  return [...own, ...abroad, ...districts.map(ranked(districtRank))].sort((one, other) => one[3] - other[3]);
}

/** How far a town reaches, in kilometres, when 2,300 people live on each of its square kilometres. */
export const reachOf = (inhabitants: number): number =>
  Math.round(Math.sqrt(inhabitants / 2300 / Math.PI) * 10) / 10;
