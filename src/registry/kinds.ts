import {
  encodeJson,
  JsonError,
  type JsonMap,
  type JsonReader,
  type JsonValue,
  writeDecimal,
} from './json.ts';
import { type RecordClass, readFields } from './record.ts';

/** How one kind of field is read from and written to JSON; both see only values that are there. */
export interface Kind<T> {
  read(reader: JsonReader): T;
  write(value: T): string;
  /** The JSON key, where it is not the field's name. */
  readonly key?: string;
  /** Leaves the key out of the JSON when the field has no value. */
  readonly omitNull?: boolean;
  /** What a new record holds that nobody filled. */
  readonly preset?: () => T;
  /** A record read from JSON gets the preset, too, where the key is missing or null. */
  readonly presetWhenRead?: boolean;
  /** Reads one item of a list, so that long lists can be read with pauses. */
  readonly items?: (reader: JsonReader) => unknown;
}

export const text: Kind<string> = {
  read: (reader) => reader.string(),
  write: (value) => JSON.stringify(value),
};
export const int: Kind<number> = {
  read: (reader) => reader.int(),
  write: (value) => {
    if (typeof value === 'number' && !Number.isSafeInteger(value))
      throw new JsonError('Expected int, got decimal.');
    return String(value);
  },
};
export const decimal: Kind<number> = { read: (reader) => reader.decimal(), write: writeDecimal };
export const bool: Kind<boolean> = { read: (reader) => reader.bool(), write: String };
export const any: Kind<JsonValue> = { read: (reader) => reader.value(), write: encodeJson };
/** The JSON object as it came, in the bank's order. */
export const json: Kind<JsonMap> = { read: (reader) => reader.map(() => reader.value()), write: encodeJson };

export function listOf<T>(kind: Kind<T>): Kind<(T | null)[]> {
  const items = (reader: JsonReader) => (reader.takeNull() ? null : kind.read(reader));
  return {
    items,
    read: (reader) => reader.list(() => items(reader)),
    write: (values) => `[${values.map((value) => (value === null ? 'null' : kind.write(value))).join(',')}]`,
  };
}

export function mapOf<T>(kind: Kind<T>): Kind<Map<string, T | null>> {
  return {
    read: (reader) => reader.map(() => (reader.takeNull() ? null : kind.read(reader))),
    write: (values) => {
      const member = ([key, value]: [string, T | null]) =>
        `${JSON.stringify(key)}:${value === null ? 'null' : kind.write(value)}`;
      return `{${[...values].map(member).join(',')}}`;
    },
  };
}

/** A record inside a record; the function lets records name each other before they are declared. */
export function nested<T extends object>(type: () => new () => T): Kind<T> {
  return { read: (reader) => readFields(type() as RecordClass<T>, reader), write: encodeJson };
}

/** One of a fixed list of texts. */
export function oneOf<const T extends string>(values: readonly T[]): Kind<T> {
  return {
    read(reader) {
      const found = reader.string();
      if ((values as readonly string[]).includes(found)) return found as T;
      throw new JsonError(`\`${found}\` is not one of the supported values: ${values.join(', ')}`);
    },
    write: (value) => ((values as readonly string[]).includes(value) ? JSON.stringify(value) : 'null'),
  };
}

export const keyed = <T>(key: string, kind: Kind<T>): Kind<T> => ({ ...kind, key });
export const optional = <T>(kind: Kind<T>): Kind<T> => ({ ...kind, omitNull: true });
export const preset = <T>(kind: Kind<T>, value: () => T): Kind<T> => ({ ...kind, preset: value });
export const presetAlways = <T>(kind: Kind<T>, value: () => T): Kind<T> => ({
  ...kind,
  preset: value,
  presetWhenRead: true,
});
