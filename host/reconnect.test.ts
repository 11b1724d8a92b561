import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { connectHost } from '../src/platform/socketHost.ts';
import { openPhone } from './phone.ts';
import { serve } from './server.ts';

test('a page hears of messages again when its socket was lost', async () => {
  const sockets: WebSocket[] = [];
  const Kept = class extends WebSocket {
    constructor(address: string) {
      super(address, { origin: new URL(address).origin.replace('ws', 'http') });
      sockets.push(this);
    }
  };
  vi.stubGlobal('WebSocket', Kept);
  const phone = openPhone({ folder: mkdtempSync(join(tmpdir(), 'phone-')), settings: {} });
  const { url, close } = await serve(phone, { dist: 'dist' });
  const host = await connectHost(url);
  const heard: unknown[] = [];
  host.on('push', (data) => heard.push(data));
  await host.call('push', 'configure', {}, { lasting: true });

  sockets[0]!.terminate();
  await expect.poll(() => phone.running).toBe(false);
  await expect.poll(() => phone.running).toBe(true);
  phone.push({ title: 'after the break' });
  await expect.poll(() => heard).toHaveLength(1);

  vi.unstubAllGlobals();
  sockets.at(-1)!.onclose = null;
  await close();
  await phone.close();
});
