export type Point = [longitude: number, latitude: number];
export type Line = Point[];
/** The first point does not come again at the end. */
export type Ring = Line;
/** A shore, then the islands or holes in it. */
export type Polygon = Ring[];
export type Box = readonly [west: number, south: number, east: number, north: number];

export const isIn = ([west, south, east, north]: Box, [x, y]: Point): boolean =>
  x >= west && x < east && y >= south && y < north;

/** Leaves out the points that a line can do without. `tolerance` is the error allowed at a point, in degrees. */
export function simplify(line: Line, tolerance: (point: Point) => number): Line {
  if (line.length < 3) return line;
  const [first, last] = [line[0]!, line.at(-1)!];
  let farthest = 0;
  let error = 1;
  for (let i = 1; i < line.length - 1; i++) {
    const own = distance(line[i]!, first, last) / tolerance(line[i]!);
    if (own > error) [farthest, error] = [i, own];
  }
  if (farthest === 0) return [first, last];
  const before = simplify(line.slice(0, farthest + 1), tolerance);
  return [...before.slice(0, -1), ...simplify(line.slice(farthest), tolerance)];
}

export function simplifyRing(ring: Ring, tolerance: (point: Point) => number): Ring {
  const half = ring.length >> 1;
  const there = simplify(ring.slice(0, half + 1), tolerance);
  const back = simplify([...ring.slice(half), ring[0]!], tolerance);
  return [...there.slice(0, -1), ...back.slice(0, -1)];
}

/** How far a degree of longitude reaches in the middle of Poland, as against one of latitude. */
export const narrowing = 0.617;

/** From the stretch between two points, in degrees of latitude. */
export function distance([x, y]: Point, [x1, y1]: Point, [x2, y2]: Point): number {
  const [dx, dy] = [(x2 - x1) * narrowing, y2 - y1];
  const [px, py] = [(x - x1) * narrowing, y - y1];
  const along = Math.min(Math.max((px * dx + py * dy) / (dx * dx + dy * dy || 1), 0), 1);
  return Math.hypot(px - along * dx, py - along * dy);
}

/** In square degrees of latitude. */
export function areaOf(ring: Ring): number {
  const twice = ring.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = ring[(i + 1) % ring.length]!;
    return sum + x * nextY - nextX * y;
  }, 0);
  return (Math.abs(twice) / 2) * narrowing;
}

export function isInside([x, y]: Point, ring: Ring): boolean {
  let isIn = false;
  for (const [i, [x1, y1]] of ring.entries()) {
    const [x2, y2] = ring.at(i - 1)!;
    if (y1 > y !== y2 > y && x < x1 + ((y - y1) * (x2 - x1)) / (y2 - y1)) isIn = !isIn;
  }
  return isIn;
}

/** Ten thousandths of a degree, each point as the way from the one before: a third of the plain text. */
export function pack(line: Line): number[] {
  let before: Point = [0, 0];
  return line.flatMap((point) => {
    const now = point.map((degrees) => Math.round(degrees * 10_000)) as Point;
    const way = [now[0] - before[0], now[1] - before[1]];
    before = now;
    return way;
  });
}
