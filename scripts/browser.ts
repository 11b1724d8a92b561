import { existsSync } from 'node:fs';
import { findProgram, installPackages } from './programs.ts';

/** The browser that `CHROMIUM` names, else the first on the PATH. */
export function browserPath(): string | null {
  const named = process.env.CHROMIUM;
  if (named) return existsSync(named) ? named : null;
  return findProgram('chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable');
}

export async function installBrowser(): Promise<string | null> {
  await installPackages('chromium');
  return browserPath();
}
