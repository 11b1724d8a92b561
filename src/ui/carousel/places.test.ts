import { expect, it } from 'vitest';
import { firstPlace, nearestPlace, pageAt } from './places.ts';

it.each([1, 2, 3, 4, 7])('%i pages stand side by side, in their order, wherever the customer is', (count) => {
  const first = firstPlace(count);
  expect(pageAt(first, count)).toBe(0);
  const reachable =
    count < 3 ? Array.from({ length: count }, (_, page) => page) : [first - 8, first, first + 5];
  for (const current of reachable) {
    const pages = Array.from({ length: count }, (_, index) => nearestPlace(index, current, count));
    for (const [index, page] of pages.entries()) expect(pageAt(page, count)).toBe(index);
    const sorted = pages.toSorted((a, b) => a - b);
    expect(sorted).toEqual(sorted.map((_, place) => sorted[0]! + place));
    if (count >= 3) expect(sorted).toEqual(expect.arrayContaining([current - 1, current, current + 1]));
  }
});
