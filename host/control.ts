import { readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Phone } from './phone.ts';

/** How the command line finds the running phone of a folder. */
export interface ControlAddress {
  address: string;
  key: string;
}

const controlFile = (folder: string) => join(folder, 'control.json');

export function announce(folder: string, control: ControlAddress): Promise<void> {
  return writeFile(controlFile(folder), JSON.stringify(control), { mode: 0o600 });
}

export function withdraw(folder: string): Promise<void> {
  return rm(controlFile(folder), { force: true });
}

export async function findPhone(folder: string): Promise<ControlAddress | null> {
  try {
    return JSON.parse(await readFile(controlFile(folder), 'utf8')) as ControlAddress;
  } catch {
    return null;
  }
}

/** Answers with a line for the person at the terminal; fails with one, too. */
type Command = (phone: Phone, argument: string) => string | Promise<string>;

const commands: Record<string, Command> = {
  push: (phone, argument) => {
    const message = parseMessage(argument);
    if (!message) throw new Error('The message is not a JSON object.');
    if (!phone.running) {
      phone.push('onLaunch', message);
      return 'The application gets the message when it starts.';
    }
    if (phone.state === 'resumed') phone.push('onMessage', message);
    else {
      // A message that comes in the background is seen when the customer taps its notice.
      phone.lifecycle('resumed');
      phone.push('onResume', message);
    }
    return 'The application has the message.';
  },
  back: async (phone) =>
    (await phone.pressBack())
      ? 'The application used the key.'
      : 'The application did not use the key; a phone would leave it now.',
  pause: (phone) => {
    phone.lifecycle('inactive');
    phone.lifecycle('paused');
    return 'The application is in the background.';
  },
  resume: (phone) => {
    phone.lifecycle('resumed');
    return 'The application is in front.';
  },
  shortcut: (phone, type) => {
    if (!type) return ['The launcher offers:', ...phone.shortcuts.map((item) => item.type)].join('\n');
    phone.chooseShortcut(type);
    return `Chose ${type}.`;
  },
};

export async function obey(phone: Phone, command: string, argument: string): Promise<string> {
  const run = Object.hasOwn(commands, command) ? commands[command] : undefined;
  if (!run) throw new Error(`The phone knows ${Object.keys(commands).join(', ')}.`);
  return run(phone, argument);
}

function parseMessage(text: string): Record<string, unknown> | null {
  try {
    const message: unknown = JSON.parse(text);
    return typeof message === 'object' && !Array.isArray(message)
      ? (message as Record<string, unknown>)
      : null;
  } catch {
    return null;
  }
}
