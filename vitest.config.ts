import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [react()],
  test: {
    include: ['{src,host,bank,scripts}/**/*.test.{ts,tsx}'],
    restoreMocks: true,
    silent: 'passed-only',
    // Where the bank is: near midnight, too, the phone and the bank have the same day.
    env: { TZ: 'Europe/Warsaw' },
    retry: process.env.CI ? 1 : 0,
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // What a test waits for may take its time on a busy machine.
    expect: { poll: { timeout: 30_000 } },
  },
});
