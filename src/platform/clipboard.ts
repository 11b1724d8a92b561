import { host } from './host.ts';

export async function writeClipboard(text: string): Promise<void> {
  await host().call('clipboard', 'write', { text });
}
