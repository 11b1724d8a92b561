import { type HttpReply, sendHttp } from '../../platform/http.ts';
import { appContext } from '../appContext.ts';
import { AnswerError, AnswerLimit } from './answer.ts';

/** A file as it arrived. */
export class Download {
  constructor(
    readonly reply: HttpReply,
    readonly bytes: Uint8Array<ArrayBuffer>,
  ) {}

  get text(): string {
    const charset = /charset="?([\w-]+)/i.exec(this.reply.header('Content-Type') ?? '')?.[1];
    return decoderOf(charset).decode(this.bytes);
  }
}

function decoderOf(charset: string | undefined): TextDecoder {
  try {
    return new TextDecoder(charset);
  } catch {
    return new TextDecoder();
  }
}

/**
 * Fetches a file from an address that an answer of the bank named. The request tells nothing about the customer
 * or his phone. The bank's own server has to show its certificate, as in every other call. `left` ends it.
 */
export async function download(address: string, left?: AbortSignal): Promise<Download> {
  left?.throwIfAborted();
  const url = new URL(address);
  if (url.protocol !== 'https:') throw new TypeError('Files are fetched over https only.');
  const limit = new AnswerLimit(60);
  left?.addEventListener('abort', () => limit.cancel());
  const pieces: Uint8Array[] = [];
  let reply: HttpReply | null = null;
  const onReply = (answer: HttpReply) => {
    reply = answer;
    if (answer.status < 200 || answer.status > 299) throw new AnswerError('Response code not success');
  };
  const onBytes = (bytes: Uint8Array) => {
    limit.count(bytes);
    pieces.push(bytes);
  };
  try {
    await sendHttp(
      { method: 'GET', url: url.href, headers: [], certificate: certificateOf(url), connectTimeout: 15_000 },
      { onReply, onBytes, signal: limit.signal },
    );
  } finally {
    limit.stop();
  }
  if (!reply) throw new AnswerError('No answer came.');
  return new Download(reply, joined(pieces));
}

/** Whether the bank's own server answers there. */
export function isAtBank({ hostname }: URL): boolean {
  const { bank } = appContext();
  return bank !== null && new URL(bank.baseAddress).hostname === hostname;
}

/** The one certificate that the bank's server may show; others are checked by the phone. */
function certificateOf(url: URL): string | undefined {
  if (!isAtBank(url)) return undefined;
  const { connectionSettings } = appContext();
  if (!connectionSettings) throw new TypeError("The bank's certificate is not known.");
  return connectionSettings.certificate;
}

function joined(pieces: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const whole = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0));
  let position = 0;
  for (const piece of pieces) {
    whole.set(piece, position);
    position += piece.length;
  }
  return whole;
}
