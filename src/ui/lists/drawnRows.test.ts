import { expect, it } from 'vitest';
import { drawRows, noRows } from './drawnRows.ts';

const before = drawRows([...'abcd'], noRows);

it.each([
  ['new rows above and below', 'xyabcdz', [-2, -1, 0, 1, 2, 3, 4]],
  ['rows that have gone', 'bd', [1, 3]],
  ['rows that only replace others', 'AbCD', [0, 1, 2, 3]],
  ['a new row above the first, which is another now', 'xAbcd', [-1, 0, 1, 2, 3]],
  ['a new row between others', 'abxcd', [0, 1, 1.5, 2, 3]],
  ['a row that has moved up', 'cabd', [-1, 0, 1, 3]],
])('finds places for %s', (_, items, places) => {
  expect(drawRows([...items], before).places).toEqual(places);
});
