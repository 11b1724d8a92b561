import { randomBytes } from 'node:crypto';
import { mkdir, rm, writeFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { isSame } from '../../host/isSame.ts';

/** What somebody at the terminal can do to something that runs, by the command's name. */
export type Commands<T> = Record<string, Command<T>>;

interface Command<T> {
  /** Names its arguments, "AMOUNT [SENDER]". */
  takes?: string;
  does: string;
  /** Answers with a line for the person at the terminal; fails with one, too. */
  run(target: T, ...args: string[]): string | Promise<string>;
}

/** Where a running phone or bank hears commands, as `tell.ts` finds it in its folder. */
export const controlFile = (folder: string) => join(folder, 'control.json');

/** Hears commands until the returned function ends it. */
export async function openControl<T>(
  folder: string,
  target: T,
  commands: Commands<T>,
): Promise<() => Promise<void>> {
  const key = randomBytes(32).toString('base64url');
  const server = createServer(async (request, response) => {
    if (!isSame(request.headers.authorization, `Bearer ${key}`)) return response.writeHead(403).end();
    try {
      const [name = '', ...args] = JSON.parse(await text(request)) as string[];
      return response.end(await obey(target, commands, name, args));
    } catch (error) {
      return response.writeHead(400).end((error as Error).message);
    }
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  await mkdir(folder, { recursive: true });
  await writeFile(controlFile(folder), JSON.stringify({ address, key }), { mode: 0o600 });
  return async () => {
    server.close();
    server.closeAllConnections();
    await rm(controlFile(folder), { force: true });
  };
}

async function obey<T>(target: T, commands: Commands<T>, name: string, args: string[]): Promise<string> {
  if (Object.hasOwn(commands, name)) return commands[name]!.run(target, ...args);
  const rows = Object.entries(commands).map(([known, { takes = '', does }]) => [`${known} ${takes}`, does]);
  const width = Math.max(...rows.map(([call = '']) => call.length)) + 2;
  const list = rows.map(([call = '', does]) => `  ${call.padEnd(width)}${does}`).join('\n');
  if (name) throw new Error(`There is no "${name}" among these:\n${list}`);
  return list;
}
