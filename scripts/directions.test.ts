/*
 * Holds the source folders to their allowed directions by reading the files as text, without
 * running them. The imports are gathered once, while this module loads, and each test filters that
 * list for offenders. Comparing with an empty list makes a failure print the file and what it
 * imported.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';

/** What a folder's files may import beside each other. */
const mayImport: Readonly<Record<string, readonly string[]>> = {
  // The bank checks the application independently of its code.
  bank: [],
  host: ['src/platform'],
  'src/platform': [],
  'src/registry': [],
  'src/models': ['src/registry'],
  'src/api': ['src/registry', 'src/models'],
  'src/core': ['src/registry', 'src/models', 'src/api', 'src/platform', 'src/resources'],
  'src/ui': ['src/registry', 'src/models', 'src/platform', 'src/core'],
  'src/features': ['src/registry', 'src/models', 'src/api', 'src/platform', 'src/core', 'src/ui'],
  'src/app': ['src/registry', 'src/models', 'src/api', 'src/platform', 'src/core', 'src/ui', 'src/features'],
  'src/kit': ['src/models', 'src/platform', 'src/core', 'src/ui', 'src/features', 'src/app', 'src/resources'],
  src: ['src/platform', 'src/ui', 'src/app'],
};

/** "src/core" of "src/core/rest/send.ts", "bank" of "bank/data/books.ts" */
const folderOf = (path: string) => /^(src\/[^/]+(?=\/)|[^/]+)/.exec(path)![0];

const files = ['bank', 'host', 'src'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.tsx?$/.test(name))
    // Tests may look at everything, but for the bank's.
    .filter((name) => folder === 'bank' || !name.includes('.test.'))
    .map((name) => join(folder, name)),
);

/**
 * Finds relative paths in single quotes, those of `import('./x.ts')` included; packages do not
 * begin with a dot and are passed over. From "src/core/a.ts", "../ui/b.ts" becomes "src/ui/b.ts".
 */
const imports = files.flatMap((file) =>
  [...readFileSync(file, 'utf8').matchAll(/\b(?:from|import)\b[\s(]*'(\.[^']+)'/g)].map(([, path]) => ({
    file,
    imported: join(file, '..', path!),
  })),
);

it('lets no folder know those that stand on it', () => {
  const wrong = imports.filter(({ file, imported }) => {
    const [from, to] = [folderOf(file), folderOf(imported)];
    // A folder that the table lacks may import nothing from others, so a new one needs its own
    // row.
    return from !== to && !mayImport[from]?.includes(to);
  });
  expect(wrong).toEqual([]);
});

it("keeps views out of the state of features, their '.ts' files", () => {
  // The pattern ends in ".ts", so views, which end in ".tsx", may import each other.
  const wrong = imports.filter(
    ({ file, imported }) => /^src\/features\/.*\.ts$/.test(file) && imported.endsWith('.tsx'),
  );
  expect(wrong).toEqual([]);
});
