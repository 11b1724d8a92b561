import { type Box, isIn, type Line, type Point, type Ring } from './shapes.ts';

/** What the reader of HDF5 files hands out. */
export interface DataFile {
  get(name: string): { value: ArrayLike<number> } | null;
}

export interface Piece {
  line: Line;
  /** 1 the coast, 2 the shore of a lake; of a river the larger, the smaller. */
  level: number;
  isRing: boolean;
}

/** The square of one degree by its lower left corner, and the pieces of lines in it. */
interface Cell {
  corner: Point;
  isLand: boolean;
  pieces: Piece[];
}

/** The files cut every line at whole degrees. */
export function* readCells(file: DataFile, box: Box): Generator<Cell> {
  const column = (name: string) => file.get(name)?.value ?? [];
  const firstPiece = column('Id_of_first_segment_in_a_bin');
  const pieceCount = column('N_segments_in_a_bin');
  const firstPoint = column('Id_of_first_point_in_a_segment');
  const x = column('Relative_longitude_from_SW_corner_of_bin');
  const y = column('Relative_latitude_from_SW_corner_of_bin');
  const describe = describer(column);
  const levels = column('Embedded_node_levels_in_a_bin');
  for (let bin = 0; bin < firstPiece.length; bin++) {
    const corner: Point = [bin % 360, 89 - Math.floor(bin / 360)];
    if (!isIn(box, corner)) continue;
    const pieces = Array.from({ length: pieceCount[bin]! }, (_, i) => {
      const id = firstPiece[bin]! + i;
      const { length, ...piece } = describe(id);
      const line = Array.from({ length }, (_, at): Point => {
        const point = firstPoint[id]! + at;
        return [corner[0] + (x[point]! & 65535) / 65535, corner[1] + (y[point]! & 65535) / 65535];
      });
      return { line, ...piece };
    });
    yield { corner, isLand: ((levels[bin] ?? 0) & 7) > 0, pieces };
  }
}

/** Of a river two columns tell this, of a shore the bits of one number. */
function describer(column: (name: string) => ArrayLike<number>) {
  const lengths = column('N_points_for_a_segment');
  const levels = column('Hierarchial_level_of_a_segment');
  const bits = column('Embedded_npts_levels_exit_entry_for_a_segment');
  return (id: number) => {
    if (lengths.length > 0) return { length: lengths[id]!, level: levels[id]!, isRing: false };
    const all = bits[id]!;
    return { length: all >>> 9, level: (all >>> 6) & 7, isRing: ((all >>> 3) & 7) === 4 };
  };
}

/** The land of a cell. It lies to the left of every shore. */
export function landIn(cell: Cell): Ring[] {
  const { rings, lines } = shoresOf(cell, 1);
  if (lines.length > 0) return [...rings, ...alongTheEdge(lines, cell.corner)];
  return cell.isLand ? [...rings, walkFrom(0, 4, cell.corner)] : rings;
}

export function lakesIn(cell: Cell): Ring[] {
  const { rings, lines } = shoresOf(cell, 2);
  const turned = lines.map((line) => line.toReversed());
  return [...rings, ...alongTheEdge(turned, cell.corner)];
}

function shoresOf({ pieces }: Cell, level: number): { rings: Ring[]; lines: Line[] } {
  const own = pieces.filter((piece) => piece.level === level);
  const linesOf = (wanted: boolean) => own.filter(({ isRing }) => isRing === wanted).map(({ line }) => line);
  return { rings: linesOf(true), lines: linesOf(false) };
}

/** Closes lines that end at the edge of a cell, counter-clockwise along it. */
function alongTheEdge(lines: Line[], corner: Point): Ring[] {
  const left = new Set(lines);
  return lines.flatMap((first) => {
    if (!left.has(first)) return [];
    const ring: Point[] = [];
    let line = first;
    do {
      left.delete(line);
      ring.push(...line);
      const end = placeOnEdge(line.at(-1)!, corner);
      const way = (to: Line) => (placeOnEdge(to[0]!, corner) - end + 4) % 4;
      const next = [...left, first].reduce((one, other) => (way(other) < way(one) ? other : one));
      ring.push(...walkFrom(end, way(next), corner));
      line = next;
    } while (line !== first);
    return [ring];
  });
}

/** From 0 at the lower left corner over 1, 2 and 3 back to it. */
function placeOnEdge([x, y]: Point, [left, low]: Point): number {
  const [u, v] = [x - left, y - low];
  if (v <= 0) return u;
  if (u >= 1) return 1 + v;
  return v >= 1 ? 3 - u : 4 - v;
}

/** The corners that lie on the way. */
function walkFrom(start: number, way: number, [left, low]: Point): Point[] {
  const corners: Point[] = [
    [left, low],
    [left + 1, low],
    [left + 1, low + 1],
    [left, low + 1],
  ];
  const passed: Point[] = [];
  for (let at = Math.floor(start) + 1; at < start + way + 1e-9; at++) passed.push(corners[at % 4]!);
  return passed;
}
