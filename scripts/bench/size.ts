/** What a phone has to read before it can show the first screen, and then the home screen after the login. */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { build } from 'vite';
import type { Measurement } from './measurement.ts';

/** By the source that each file begins with. */
type Manifest = Record<string, { file: string; imports?: string[] }>;

export async function size(): Promise<Measurement[]> {
  const outDir = mkdtempSync(join(tmpdir(), 'size-'));
  await build({ logLevel: 'error', build: { outDir, manifest: true } });
  const manifest: Manifest = JSON.parse(readFileSync(join(outDir, '.vite/manifest.json'), 'utf8'));
  const loaded = new Set<string>();

  /** Loads a file with all that it imports, and answers how much of it is new. */
  function load(source: string): number {
    const { file, imports = [] } = manifest[source]!;
    if (loaded.has(file)) return 0;
    loaded.add(file);
    const own = gzipSync(readFileSync(join(outDir, file))).length / 1000;
    return imports.reduce((sum, imported) => sum + load(imported), own);
  }

  const first = load('index.html') + load('src/resources/lang/pl.json');
  load('src/features/login/LoginScreen.tsx');
  const home = load('src/features/home/HomeScreen.tsx');
  rmSync(outDir, { recursive: true });
  return [
    { name: 'JavaScript of the first screen, compressed', value: first, unit: 'kB', aim: 200 },
    { name: 'JavaScript that the home screen adds, compressed', value: home, unit: 'kB', aim: 130 },
  ];
}
