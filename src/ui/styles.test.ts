import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';

it('no style module is composed of another: the built file repeats that one, where it wins over later rules', () => {
  const source = fileURLToPath(new URL('..', import.meta.url));
  const styles = readdirSync(source, { recursive: true, encoding: 'utf8' }).filter((path) =>
    path.endsWith('.module.css'),
  );
  expect(styles.length).toBeGreaterThan(0);
  const composed = styles.filter((path) => /composes:.* from /.test(readFileSync(source + path, 'utf8')));
  expect(composed).toEqual([]);
});
