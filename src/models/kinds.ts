import { type Decimal, encodeJson } from '../registry/json.ts';
import type { Kind } from '../registry/kinds.ts';

/** A text that the bank sometimes sends as a number or a truth value: 150.5 reads as "150.5". */
export const printedText: Kind<string> = {
  read: (reader) => {
    const value = reader.value();
    return typeof value === 'string' ? value : encodeJson(value);
  },
  write: (value) => JSON.stringify(value),
};

/** A number that goes back as it came: 50 stays 50, 50.0 stays 50.0. */
export const numberAsSent: Kind<number | bigint | Decimal> = {
  read: (reader) => reader.number(),
  write: encodeJson,
};
