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
  await vi.waitFor(() => expect(phone.running).toBe(false));
  await vi.waitFor(() => expect(phone.running).toBe(true), 20_000);
  phone.push({ title: 'after the break' });
  await vi.waitFor(() => expect(heard).toHaveLength(1), 20_000);

  vi.unstubAllGlobals();
  sockets.at(-1)!.onclose = null;
  await close();
  await phone.close();
});
