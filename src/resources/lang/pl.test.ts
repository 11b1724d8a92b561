import { expect, it } from 'vitest';
import pl from './pl.json';

const texts = new Map(Object.entries(pl));
const sources = import.meta.glob<string>(['/src/**/*.{ts,tsx}', '!**/*.test.*', '!/src/core/translate.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
});

/** What stands between the brackets of each call, brackets inside included. */
function callsOf(name: string, source: string): string[] {
  return [...source.matchAll(new RegExp(`\\b${name}\\(`, 'g'))].map(({ 0: start, index }) => {
    const from = index + start.length;
    let end = from;
    for (let open = 1; open > 0 && end < source.length; end++) open += { '(': 1, ')': -1 }[source[end]!] ?? 0;
    return source.slice(from, end - 1);
  });
}

const keysIn = (code: string) => [...code.matchAll(/'([a-z]+_\w+)'/g)].map((match) => match[1]!);
const placeholdersOf = (text: string) => [...text.matchAll(/\{(\w+)\}/g)].map((match) => match[1]!).sort();

const calls = Object.entries(sources).flatMap(([file, source]) =>
  callsOf('translate(?:Text)?', source).map((call) => {
    const values = call.indexOf('{');
    const names = values < 0 ? [] : [...call.slice(values).matchAll(/[{,]\s*(\w+)(?=\s*[:,}])/g)];
    const keys = keysIn(values < 0 ? call : call.slice(0, values));
    return { file, keys, names: names.map((match) => match[1]!).sort() };
  }),
);

it('has a text for every key, also where a field may name a text or its key', () => {
  const captions = Object.values(sources).flatMap((source) =>
    [...source.matchAll(/\b(?:label|hint)[:=]\s*('[a-z]+_\w+')/g)].flatMap((match) => keysIn(match[1]!)),
  );
  const used = new Set([...calls.flatMap(({ keys }) => keys), ...captions]);
  expect(used.size).toBeGreaterThan(100);
  expect([...used].filter((key) => !texts.has(key))).toEqual([]);
});

it('fills in just what a text leaves open', () => {
  const wrong = calls.flatMap(({ file, keys, names }) =>
    keys
      .filter((key) => String(placeholdersOf(texts.get(key) ?? '')) !== String(names))
      .map((key) => `${key} in ${file} gets ${names.join(', ') || 'nothing'}`),
  );
  expect(wrong).toEqual([]);
});
