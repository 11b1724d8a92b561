import { bridges } from './names.ts';
import { distance, type Line, narrowing, type Point } from './shapes.ts';

/** Joins the pieces of each river, which were cut at whole degrees. */
export function joined(pieces: Line[]): Line[] {
  const rivers: Line[] = [];
  for (const piece of pieces) {
    let river = piece;
    for (let i = rivers.length - 1; i >= 0; i--) {
      const longer = join(rivers[i]!, river);
      if (!longer) continue;
      river = longer;
      rivers.splice(i, 1);
    }
    rivers.push(river);
  }
  return rivers;
}

function join(one: Line, other: Line): Line | null {
  const meet = (a: Point, b: Point) => Math.hypot(a[0] - b[0], a[1] - b[1]) < 2e-4;
  if (meet(one.at(-1)!, other[0]!)) return [...one, ...other.slice(1)];
  if (meet(other.at(-1)!, one[0]!)) return [...other, ...one.slice(1)];
  if (meet(one[0]!, other[0]!)) return [...one.toReversed(), ...other.slice(1)];
  if (meet(one.at(-1)!, other.at(-1)!)) return [...one, ...other.toReversed().slice(1)];
  return null;
}

/** About six kilometres: so far from a town its bridges no longer count. */
const reach = 0.055;
/** About 300 metres: a river that met each bridge exactly would have corners there. */
const blur = 0.003;

/**
 * The source is up to a kilometre off. That shows only where customers know their way about: there the rivers
 * are moved under the bridges.
 */
export function underBridges(rivers: Line[]): Line[] {
  const moves = bridges.map((bridge) => {
    const from = nearestOn(rivers, bridge);
    return { from, by: [bridge[0] - from[0], bridge[1] - from[1]] as const };
  });
  return rivers.map((river) =>
    river.map((point) => {
      let total = 1 / reach ** 2;
      const sum = [0, 0] as Point;
      for (const { from, by } of moves) {
        const away = Math.hypot((point[0] - from[0]) * narrowing, point[1] - from[1]);
        if (away > reach * 3) continue;
        const weight = 1 / (away ** 2 + blur ** 2);
        total += weight;
        sum[0] += by[0] * weight;
        sum[1] += by[1] * weight;
      }
      return [point[0] + sum[0] / total, point[1] + sum[1] / total];
    }),
  );
}

function nearestOn(rivers: Line[], place: Point): Point {
  let nearest: Point = place;
  let least = Number.POSITIVE_INFINITY;
  for (const river of rivers) {
    for (const point of river) {
      const away = distance(place, point, point);
      if (away < least) [nearest, least] = [point, away];
    }
  }
  return nearest;
}
