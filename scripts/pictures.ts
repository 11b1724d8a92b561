/** Turns the SVG files into one module: drawn inside the page, they take the theme's colours and load at once. */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

const source = new URL('../src/resources/images/', import.meta.url);
const target = new URL('../src/ui/pictures/drawings.tsx', import.meta.url);

/**
 * Forward slashes and sorting give the same keys in the same order on every system.
 */
const files = readdirSync(source, { recursive: true, encoding: 'utf8' })
  .map((file) => file.replaceAll('\\', '/'))
  .filter((file) => file.endsWith('.svg'))
  .sort();

const entries = files.map((file) => {
  const svg = readFileSync(new URL(file, source), 'utf8');
  const [, attributes, shapes] = /^<svg ([^>]*)>\n(.*)<\/svg>\n$/s.exec(svg) ?? [];
  const box = /viewBox="([^"]+)"/.exec(attributes ?? '')?.[1];
  // A throw here comes before anything is written, so the old module stays whole.
  if (!box || !shapes) throw new Error(`${file}: not a picture as the others are.`);
  const align = /preserveAspectRatio="([^"]+)"/.exec(attributes ?? '')?.[1];
  // JSX wants camel case: stroke-width="2" becomes strokeWidth="2". Indents go too, which also
  // drops blank lines.
  const jsx = shapes
    .replace(
      /\b([a-z]+)-([a-z])([a-z]*)="/g,
      (_, first, letter, rest) => `${first}${letter.toUpperCase()}${rest}="`,
    )
    .replace(/^\s+/gm, '');
  // Cutting off the four characters of .svg leaves the path as key, so a picture in a subfolder
  // keeps the folder in its name.
  return `  '${file.slice(0, -4)}': {
    viewBox: '${box}',${align ? `\n    preserveAspectRatio: '${align}',` : ''}
    shapes: (
<>
${jsx}</>
    ),
  },`;
});

writeFileSync(
  target,
  `// Made by scripts/pictures.ts from src/resources/images.
// biome-ignore-all format: read the SVG files instead
export const drawings = {
${entries.join('\n')}
};
`,
);
