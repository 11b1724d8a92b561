import { decodeJson, encodeJson, JsonError, type JsonValue } from '../registry/json.ts';
import { readRecord, readRecordInSteps } from '../registry/record.ts';
import { invokeToJson, isRegistered } from '../registry/registry.ts';
import { appLogger } from './log.ts';

/** Records and values from JSON text and back. What fails is logged and answers null. */
export const JsonConverter = {
  decode: (text: string | null): JsonValue =>
    orNull('Error while decode.', () => {
      if (text === null) throw new JsonError('No text to decode.');
      return decodeJson(text);
    }),

  encode: (value: unknown): string | null => orNull('Error while encode.', () => encodeJson(value)),

  decodeObject: <T extends object>(type: new () => T, text: string | null): T | null =>
    orNull('Error while decode object.', () => readRecord(type, readable(type, text))),

  /** Like `decodeObject`, but a long text lets the page draw and answer taps in between. */
  decodeObjectInBackground: async <T extends object>(
    type: new () => T,
    text: string | null,
  ): Promise<T | null> => {
    if ((text?.length ?? 0) < longText) return JsonConverter.decodeObject(type, text);
    try {
      return await withPauses(readRecordInSteps(type, readable(type, text)));
    } catch (error) {
      return failed('Error while decode object.', error);
    }
  },

  encodeObject: (record: object): string | null =>
    orNull('Error while encode object.', () => encodeJson(invokeToJson(record))),
};

/** Shorter texts are read within a few milliseconds. */
const longText = 100_000;
const sliceMs = 8;

async function withPauses<T>(steps: Generator<void, T>): Promise<T> {
  for (;;) {
    const end = performance.now() + sliceMs;
    while (performance.now() < end) {
      const step = steps.next();
      if (step.done) return step.value;
    }
    await pause();
  }
}

/** A message gives way at once; browsers hold timers back for milliseconds. */
function pause(): Promise<void> {
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });
}

function readable(type: new () => object, text: string | null): string {
  if (!text) throw new JsonError(`Data to decode is null or empty. Data: ${text}`);
  if (!isRegistered(type)) throw new JsonError(`Can't reflect type. Type: ${type.name}`);
  return text;
}

function orNull<T>(message: string, convert: () => T): T | null {
  try {
    return convert();
  } catch (error) {
    return failed(message, error);
  }
}

function failed(message: string, error: unknown): null {
  appLogger('JSON_CONVERT').warning(message, withoutQuotation(error));
  return null;
}

/** What was read may be personal, and some failures quote it. */
function withoutQuotation(error: unknown): unknown {
  if (!(error instanceof Error) || !error.message.includes('`')) return error;
  return new JsonError(error.message.replace(/`.*`/s, 'The text'));
}

/** What the application sends is small enough to be written at once. */
export async function encodeJsonInBackground(value: unknown): Promise<string | null> {
  return JsonConverter.encode(value);
}
