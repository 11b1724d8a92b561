import { host } from './host.ts';

/** Offers a text to the phone's other applications; `subject` heads a mail. */
export async function shareText(text: string, subject: string): Promise<void> {
  await host().call('share', 'text', { text, subject });
}
