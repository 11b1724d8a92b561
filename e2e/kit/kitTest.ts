import type { Page } from '@playwright/test';
import { createServer } from 'vite';
import { test as base } from '../finger.ts';

const policy = "require-trusted-types-for 'script'; trusted-types dompurify worker";

/** Opens sections of the kit's page, under the rules for scripts that hold in the application. */
export const test = base.extend<{ open: (section: string) => Promise<Page> }, { kit: string }>({
  kit: [
    async ({ browserName: _ }, use) => {
      const headers = { 'Content-Security-Policy': policy };
      const server = await createServer({
        server: { port: 0, headers, hmr: false, watch: null },
        logLevel: 'error',
      });
      await server.listen();
      await use(`${server.resolvedUrls!.local[0]}kit.html`);
      await server.close();
    },
    { scope: 'worker', timeout: 60_000 },
  ],
  open: async ({ page, kit }, use) => {
    await use(async (section) => {
      await page.goto(`${kit}?section=${section}`);
      return page;
    });
  },
});
