import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';

const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).map((name) => join('src', name));
const read = (file: string) => readFileSync(file, 'utf8');
const all = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map((match) => match[1]!);

const styles = files
  .filter((file) => file.endsWith('.module.css'))
  .map((file) => ({ file, css: read(file).replace(/\/\*.*?\*\/|:global\(.*?\)/gs, '') }));

/** Each style module that a view imports, and the classes that it takes from there. */
const uses = files
  .filter((file) => /\.tsx?$/.test(file))
  .flatMap((file) => {
    const code = read(file);
    return [...code.matchAll(/import (\w+) from '(.+\.module\.css)'/g)].map(([, name, path]) => ({
      module: join(file, '..', path!),
      classes: all(code, new RegExp(`\\b${name}\\.(\\w+)`, 'g')),
      // With `css[kind]` only the running view knows which classes it takes.
      isOpen: code.includes(`${name}[`),
    }));
  });

it('no style module is composed of another: the built file repeats that one, where it wins over later rules', () => {
  expect(styles.length).toBeGreaterThan(0);
  const composed = styles.filter(({ css }) => /composes:.* from /.test(css));
  expect(composed.map(({ file }) => file)).toEqual([]);
});

it('views take the classes that there are, and leave none over', () => {
  const wrong = styles.flatMap(({ file, css }) => {
    const own = uses.filter(({ module }) => module === file);
    const taken = [...own.flatMap(({ classes }) => classes), ...all(css, /composes: (\w+)/g)];
    const declared = all(css, /\.([a-z]\w*)(?=[^{};]*\{)/gi);
    const missing = taken.filter((name) => !declared.includes(name));
    const left = own.some(({ isOpen }) => isOpen) ? [] : declared.filter((name) => !taken.includes(name));
    return [...missing, ...left].map((name) => `${file}: ${name}`);
  });
  expect(wrong).toEqual([]);
});
