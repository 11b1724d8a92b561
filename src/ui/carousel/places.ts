/** So many pages in one direction nobody swipes without a pause. */
const room = 100;

const isEndless = (count: number) => count >= 3;

/** The place on which a carousel shows its first page. */
export const firstPlace = (count: number): number => (isEndless(count) ? Math.ceil(room / count) * count : 0);

export const placesFor = (count: number): number => 2 * firstPlace(count) + count;

export const pageAt = (place: number, count: number): number => ((place % count) + count) % count;

/** The place of a page that is nearest to another place. Together they leave no gap. */
export function nearestPlace(page: number, place: number, count: number): number {
  if (!isEndless(count)) return page;
  return page + Math.round((place - page) / count) * count;
}
