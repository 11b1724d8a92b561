import { expect, it } from 'vitest';
import { initialsOf } from './ProfileInitialsAvatar.tsx';

it.each([
  ['  Joanna   Wrońska ', 'JW'],
  ['łucja', 'Ł'],
  ['Studio Alba sp. z o.o.', 'SA'],
])('"%s" is %s for short', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});
