import { HostError } from '../src/platform/host.ts';

/** The application as the phone sees it: a page that talks in frames, or a test in this process. */
export interface Page {
  tell(event: string, data: unknown): void;
  ask(event: string): Promise<unknown>;
  close(): void;
}

/** What a method may need besides its arguments. */
export interface Call {
  page: Page;
  signal: AbortSignal;
  /** Hands on a part of the answer. Waiting for it keeps a slow page from filling the memory. */
  part(value: unknown): Promise<void>;
}

export type Method = (args: Record<string, unknown>, call: Call) => unknown;
export type Channel = Record<string, Method>;

interface Kinds {
  text: string;
  'text?': string | null | undefined;
  /** A whole number above zero. */
  count: number;
  flag: boolean;
  list: readonly unknown[];
}

const checks: { [Kind in keyof Kinds]: (value: unknown) => boolean } = {
  text: (value) => typeof value === 'string',
  'text?': (value) => value == null || typeof value === 'string',
  count: (value) => Number.isInteger(value) && Number(value) > 0 && Number(value) < 2 ** 31,
  flag: (value) => typeof value === 'boolean',
  list: Array.isArray,
};

type Shape = Record<string, keyof Kinds>;

/** A method whose arguments are checked before it runs. */
export function method<S extends Shape>(
  shape: S,
  run: (args: { [Name in keyof S]: Kinds[S[Name]] }, call: Call) => unknown,
): Method {
  return (args, call) => {
    for (const [name, kind] of Object.entries(shape)) {
      if (!checks[kind](args[name])) throw new HostError('invalid', `"${name}" is not a ${kind}.`);
    }
    return run(args as { [Name in keyof S]: Kinds[S[Name]] }, call);
  };
}

/** Runs one call. It ends once: with a result, or with a `HostError` that holds nothing from the arguments. */
export async function answer(
  channels: Record<string, Channel>,
  channelName: string,
  methodName: string,
  args: Record<string, unknown>,
  call: Call,
): Promise<unknown> {
  const channel = Object.hasOwn(channels, channelName) ? channels[channelName] : undefined;
  const run = channel && Object.hasOwn(channel, methodName) ? channel[methodName] : undefined;
  if (!run) throw new HostError('not-implemented', 'This phone has no such method.');
  const cancelled = new HostError('cancelled', 'The call was cancelled.');
  if (call.signal.aborted) throw cancelled;
  let stop = () => {};
  const aborted = new Promise<never>((_, reject) => {
    stop = () => reject(cancelled);
    call.signal.addEventListener('abort', stop);
  });
  try {
    const result = await Promise.race([aborted, (async () => run(args, call))()]);
    return result ?? null;
  } catch (error) {
    if (error instanceof HostError) throw error;
    // Messages of other errors may quote what they stumbled over.
    const { name, code } = error as { name?: string; code?: string };
    const reason = code ?? name ?? 'unknown error';
    console.error(`${channelName} ${methodName}: ${reason}`);
    throw new HostError('failed', `The phone could not do this (${reason}).`);
  } finally {
    call.signal.removeEventListener('abort', stop);
  }
}
