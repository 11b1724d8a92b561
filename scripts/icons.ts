/** Writes the drawings of the icons in use, so that no other icon is shipped. */
import { readFileSync, writeFileSync } from 'node:fs';
import { furtherIcons, glyphs } from '../src/ui/icons/glyphs.ts';

const source = new URL('../node_modules/@tabler/icons/icons/outline/', import.meta.url);
const target = new URL('../src/ui/icons/paths.ts', import.meta.url);

const names = new Set([...Object.values(glyphs).flatMap((font) => Object.values(font)), ...furtherIcons]);

const entries = [...names].sort().map((name) => {
  const svg = readFileSync(new URL(`${name}.svg`, source), 'utf8').replace(/<!--.*?-->/gs, '');
  // Every file starts with an invisible frame.
  const shapes = [...svg.matchAll(/<(?!svg)\w.*?>/gs)]
    .map(String)
    .filter((shape) => !shape.includes('0h24v24H0z'));
  // Filled dots are so small that their outline covers them.
  const lines = shapes.map((shape) => /^<path d="(M[^"]+)"( fill="currentColor")? \/>$/.exec(shape)?.[1]);
  if (lines.includes(undefined))
    throw new Error(`${name}: more than plain lines, which one path cannot draw.`);
  const key = /^\w+$/.test(name) ? name : `'${name}'`;
  return `  ${key}: '${lines.join('')}',`;
});

writeFileSync(
  target,
  `// Made by scripts/icons.ts from Tabler Icons (MIT licence).
import type { IconName } from './glyphs.ts';

// biome-ignore format: one line per icon
export const paths: Record<IconName, string> = {
${entries.join('\n')}
};
`,
);
