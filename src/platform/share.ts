import { toBase64 } from './base64.ts';
import { host } from './host.ts';

/** Offers a text to the phone's other applications; `subject` heads a mail. */
export async function shareText(text: string, subject: string): Promise<void> {
  await host().call('share', 'text', { text, subject });
}

/** Offers a PNG picture as a file. */
export async function sharePicture(name: string, content: Uint8Array, subject: string): Promise<void> {
  await host().call('share', 'picture', { name, data: toBase64(content), subject });
}
