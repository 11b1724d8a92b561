/*
 * Runs licenceOf on the packages installed in node_modules, so the expected makers and years are
 * those of their present licence files.
 */
import { expect, it } from 'vitest';
import { licenceOf } from './licences.ts';

it.each([
  ['react', 'Meta Platforms, Inc. and affiliates.', null, 'MIT'],
  ['rxjs', 'Google, Inc., Netflix, Inc., Microsoft Corp. and contributors', '2015-2018', 'Apache-2.0'],
  ['dompurify', 'Dr.-Ing. Mario Heiderich, Cure53', null, 'MPL-2.0 OR Apache-2.0'],
  ['maplibre-gl', 'MapLibre contributors', '2023', 'BSD-3-Clause'],
  ['@fontsource/poppins', 'The Poppins Project Authors', '2020', 'OFL-1.1'],
])('finds who made %s, and what he asks for', (name, author, year, licence) => {
  const found = licenceOf(`node_modules/${name}`);
  expect(found).toMatchObject({ name, author, year, licence });
  expect(found.text).toMatch(/WITHOUT WARRANTY|WARRANTIES/i);
  // Sixty characters, a break and then a letter would be a sentence still cut in two; shorter
  // lines may end anywhere.
  expect(found.text, 'a paragraph is one line').not.toMatch(/.{60}\n *[a-z]/);
});
