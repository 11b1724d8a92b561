import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';
import { build, preview } from 'vite';

declare const startWorker: (file: string) => Worker;
declare const echo: string;

test('a built page starts its own workers and no other script', async ({ page }) => {
  const outDir = await mkdtemp(join(tmpdir(), 'worker-'));
  const options = { root: 'e2e/worker', configFile: 'vite.config.ts', logLevel: 'error' as const };
  await build({ ...options, build: { outDir } });
  const server = await preview({ ...options, build: { outDir }, preview: { port: 0 } });
  await page.goto(server.resolvedUrls!.local[0]!);

  const answer = page.evaluate(() => {
    const worker = startWorker(echo);
    worker.postMessage('hej');
    return new Promise((resolve) => worker.addEventListener('message', ({ data }) => resolve(data)));
  });
  expect(await answer).toBe('hej hej');

  const refused = page.evaluate(() => {
    const blob = URL.createObjectURL(new Blob(['postMessage(1)']));
    const starts = [
      () => startWorker(blob),
      () => startWorker('data:text/javascript,postMessage(1)'),
      () => startWorker('https://elsewhere.example/worker.js'),
      () => new Worker(echo),
    ];
    return starts.map((start) => {
      try {
        start();
        return 'started';
      } catch (error) {
        return (error as Error).name;
      }
    });
  });
  expect(await refused).toEqual(Array(4).fill('TypeError'));
  await server.close();
  await rm(outDir, { recursive: true });
});
