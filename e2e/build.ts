import { build } from 'vite';

/** Playwright begins with it: journeys go through the application as it is now. */
// biome-ignore lint/style/noDefaultExport: what Playwright looks for
export default async function buildApplication(): Promise<void> {
  await build({ logLevel: 'warn' });
}
