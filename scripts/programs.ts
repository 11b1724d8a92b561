import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { setTimeout } from 'node:timers/promises';

/** The first of these programs that is on the PATH. */
export function findProgram(...names: string[]): string | null {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const paths = folders.flatMap((folder) => names.map((name) => join(folder, name)));
  return paths.find((path) => existsSync(path)) ?? null;
}

/** Where the system's packages may be installed without asking, it does so, and says why when that fails. */
export async function installPackages(...names: string[]): Promise<void> {
  if (process.getuid?.() !== 0 || !findProgram('apt-get')) return;
  console.log(`\nInstalling ${names.join(' and ')} …`);
  const update = await aptGet('update');
  const install = await aptGet('install', '-y', ...names);
  if (!install.ok) console.error(update.complaints + install.complaints);
}

/** Waits while another program holds one of apt's locks: on a new machine that may take some minutes. */
export async function aptGet(...args: string[]): Promise<{ ok: boolean; complaints: string }> {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive', LC_ALL: 'C' };
  const end = Date.now() + 15 * 60_000;
  for (let tries = 1; ; tries++) {
    const { status, stderr } = spawnSync('apt-get', ['-q', ...args], {
      env,
      encoding: 'utf8',
      stdio: ['ignore', 'ignore', 'pipe'],
    });
    if (status === 0 || !stderr.includes('Could not get lock') || Date.now() > end)
      return { ok: status === 0, complaints: stderr };
    if (tries === 1) console.log('Waiting for another program that installs something …');
    await setTimeout(1000);
  }
}
