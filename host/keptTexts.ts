import { readFileSync, renameSync } from 'node:fs';
import { open, rename } from 'node:fs/promises';
import { basename } from 'node:path';

/**
 * Texts under keys, kept in one file that only its owner reads. Reads and writes run one after another, and
 * a crash leaves the file as it was before the write or after it.
 */
export class KeptTexts {
  private texts: ReadonlyMap<string, string>;
  private last: Promise<unknown> = Promise.resolve();

  constructor(private readonly file: string) {
    this.texts = load(file);
  }

  read(key: string): Promise<string | null> {
    return this.next(() => this.texts.get(key) ?? null);
  }

  /** The text under `key`; the first time a new one. */
  readOrMake(key: string, make: () => string): Promise<string> {
    return this.next(async () => {
      const text = this.texts.get(key) ?? make();
      if (!this.texts.has(key)) await this.save(new Map(this.texts).set(key, text));
      return text;
    });
  }

  write(key: string, text: string): Promise<void> {
    return this.next(() => this.save(new Map(this.texts).set(key, text)));
  }

  remove(key: string): Promise<void> {
    return this.next(async () => {
      const others = new Map(this.texts);
      if (others.delete(key)) await this.save(others);
    });
  }

  clear(): Promise<void> {
    return this.next(() => this.save(new Map()));
  }

  /** Ends when everything asked for until now is done. */
  async settled(): Promise<void> {
    await this.last;
  }

  private next<T>(work: () => T | Promise<T>): Promise<T> {
    const done = this.last.then(work);
    this.last = done.catch(() => undefined);
    return done;
  }

  private async save(texts: ReadonlyMap<string, string>): Promise<void> {
    const temporary = `${this.file}.new`;
    const handle = await open(temporary, 'w', 0o600);
    try {
      await handle.writeFile(JSON.stringify(Object.fromEntries(texts), null, 2));
      await handle.sync();
    } finally {
      await handle.close();
    }
    await rename(temporary, this.file);
    this.texts = texts;
  }
}

function load(file: string): Map<string, string> {
  let content: string;
  try {
    content = readFileSync(file, 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return new Map();
    throw error;
  }
  const texts = parse(content);
  if (texts) return texts;
  const aside = `${file}.damaged-${Date.now()}`;
  renameSync(file, aside);
  console.error(`${basename(file)} is damaged; the phone starts without it. Kept as ${aside}`);
  return new Map();
}

function parse(content: string): Map<string, string> | null {
  try {
    const texts: unknown = JSON.parse(content);
    if (typeof texts !== 'object' || texts === null || Array.isArray(texts)) return null;
    const entries = Object.entries(texts);
    return entries.every(([, text]) => typeof text === 'string') ? new Map(entries) : null;
  } catch {
    return null;
  }
}
