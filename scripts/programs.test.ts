import { chmodSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, it, vi } from 'vitest';
import { aptGet } from './programs.ts';

const folder = mkdtempSync(join(tmpdir(), 'programs-'));

afterEach(() => {
  vi.unstubAllEnvs();
  rmSync(folder, { recursive: true });
});

it('waits while another program installs something, and tells why an installation failed', async () => {
  writeFileSync(
    join(folder, 'apt-get'),
    `#!/bin/sh
if mkdir ${folder}/asked 2>/dev/null; then
  echo 'E: Could not get lock /var/lib/apt/lists/lock. It is held by process 71 (apt-get)' >&2
else
  echo "E: Unable to locate package $3" >&2
fi
exit 100
`,
  );
  chmodSync(join(folder, 'apt-get'), 0o755);
  vi.stubEnv('PATH', `${folder}:${process.env.PATH}`);
  expect(await aptGet('install', 'chromium')).toEqual({
    ok: false,
    complaints: 'E: Unable to locate package chromium\n',
  });
});
