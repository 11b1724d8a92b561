/** The rows of a list as they are drawn. */
export interface DrawnRows<T> {
  readonly items: readonly T[];
  /**
   * For each row a number, greater than that of the row above. The row keeps it when others come and go; one that only
   * replaces another takes over its number.
   */
  readonly places: readonly number[];
}

export const noRows: DrawnRows<never> = { items: [], places: [] };

export function drawRows<T>(items: readonly T[], before: DrawnRows<T>): DrawnRows<T> {
  const known = new Map(before.items.map((item, index) => [item, before.places[index]!]));
  return { items, places: placeItems(items, known) };
}

function placeItems<T>(items: readonly T[], before: ReadonlyMap<T, number>): number[] {
  const known = items.map((item) => before.get(item));
  let lowest = Number.POSITIVE_INFINITY;
  for (let i = known.length - 1; i >= 0; i--) {
    const place = known[i];
    if (place === undefined) continue;
    // A row that has moved up counts as a new row in its new place.
    if (place >= lowest) known[i] = undefined;
    else lowest = place;
  }

  const places: number[] = [];
  let start = 0;
  for (let end = 0; end <= items.length; end++) {
    const below = known[end];
    if (below === undefined && end < items.length) continue;
    const count = end - start;
    const above = places.at(-1) ?? (below ?? count) - count - 1;
    const step = below === undefined ? 1 : (below - above) / (count + 1);
    for (let row = 1; row <= count; row++) places.push(above + row * step);
    if (below !== undefined) places.push(below);
    start = end + 1;
  }
  return places;
}
