import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type Channel, method } from '../channel.ts';
import type { Outside } from '../outside.ts';

export function documents(folder: string, outside: Outside): Channel {
  return {
    open: method({ name: 'text', data: 'text' }, async ({ name, data }) => {
      const file = await writeDocument(folder, name, data);
      outside.open(file, `A viewer would open a document. It is in ${folder}`);
      return true;
    }),
  };
}

/** Keeps a file of the application in its own folder. */
export async function writeDocument(folder: string, name: string, data: string): Promise<string> {
  const file = join(folder, cleanName(name));
  await mkdir(folder, { recursive: true, mode: 0o700 });
  await writeFile(file, Buffer.from(data, 'base64'), { mode: 0o600 });
  return file;
}

/** Names come from the bank's answers; none may leave the folder. */
function cleanName(name: string): string {
  const clean = name.replace(/[/\\\p{Cc}]/gu, '_').replace(/^\.+/, '');
  return clean || 'dokument';
}
