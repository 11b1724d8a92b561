/** What a phone has to read before it can show the first screen. */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { build } from 'vite';
import type { Measurement } from './measurement.ts';

export async function size(): Promise<Measurement[]> {
  const outDir = mkdtempSync(join(tmpdir(), 'size-'));
  await build({ logLevel: 'error', build: { outDir } });
  const page = readFileSync(join(outDir, 'index.html'), 'utf8');
  const named = [...page.matchAll(/assets\/[\w-]+\.js/g)].map(([file]) => file);
  const texts = readdirSync(join(outDir, 'assets')).filter((file) => /^pl-.*\.js$/.test(file));
  const files = [...new Set(named), ...texts.map((file) => `assets/${file}`)];
  const bytes = files.reduce((sum, file) => sum + gzipSync(readFileSync(join(outDir, file))).length, 0);
  rmSync(outDir, { recursive: true });
  return [{ name: 'JavaScript of the first screen, compressed', value: bytes / 1000, unit: 'kB', aim: 200 }];
}
