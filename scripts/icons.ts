/** Draws the icons in use anew, and those whose Tabler names it is given. No other icon is shipped. */
import { readFileSync, writeFileSync } from 'node:fs';
import { paths } from '../src/ui/icons/paths.ts';

const source = new URL('../node_modules/@tabler/icons/icons/outline/', import.meta.url);
const target = new URL('../src/ui/icons/paths.ts', import.meta.url);

const names = new Set([...Object.keys(paths), ...process.argv.slice(2)]);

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

// biome-ignore format: one line per icon
export const paths = {
${entries.join('\n')}
};

export type IconName = keyof typeof paths;
`,
);
