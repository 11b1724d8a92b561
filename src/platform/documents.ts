import { toBase64 } from './base64.ts';
import { host } from './host.ts';

/** Keeps a document in the application's own folder and shows it in an outside viewer. */
export async function showDocument(name: string, content: Uint8Array): Promise<void> {
  await host().call('documents', 'open', { name, data: toBase64(content) });
}
