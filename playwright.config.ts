import { defineConfig } from '@playwright/test';
import { browserPath } from './scripts/browser.ts';

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/build.ts',
  fullyParallel: true,
  timeout: 90_000,
  expect: { timeout: 20_000 },
  workers: process.env.CI ? 6 : undefined,
  // A busy machine may be late once; the report names every journey that needed this.
  retries: process.env.CI ? 1 : 0,
  reporter: [['list'], ['json', { outputFile: 'test-results/journeys.json' }]],
  use: {
    viewport: { width: 360, height: 740 },
    hasTouch: true,
    locale: 'pl-PL',
    timezoneId: 'Europe/Warsaw',
    screenshot: 'only-on-failure',
    // Recording takes as much of the processor as the journey itself.
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: browserPath() ?? undefined,
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
  },
});
