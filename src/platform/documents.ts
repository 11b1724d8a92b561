import { host } from './host.ts';

/** Keeps a document in the application's own folder and shows it in an outside viewer. */
export async function showDocument(name: string, content: Uint8Array): Promise<void> {
  await host().call('documents', 'open', { name, data: toBase64(content) });
}

/** In pieces: a function takes only so many arguments. */
function toBase64(bytes: Uint8Array): string {
  const pieces: string[] = [];
  for (let start = 0; start < bytes.length; start += 0x8000)
    pieces.push(String.fromCharCode(...bytes.subarray(start, start + 0x8000)));
  return btoa(pieces.join(''));
}
