import { decodeEntities } from './entities.ts';

type Text = string | null | undefined;

export const textOrDashes = (text: Text): string => text || '---';

export const capitalizeFirstLetter = (text: Text): string =>
  (text ?? '').replace(/^./u, (letter) => letter.toUpperCase());

/** For putting a text into the middle of a sentence. */
export const decapitalize = (text: Text): string =>
  (text ?? '').replace(/^./u, (letter) => letter.toLowerCase());

/** "signAndRealization": "sign_and_realization" */
export const toSeparatedLowerCase = (text: string, separator = '_'): string =>
  decapitalize(text).replace(/[A-Z]/g, (letter) => separator + letter.toLowerCase());

export const removeLineBreaks = (text: Text, separator = ''): string =>
  (text ?? '').replace(/\r\n?|\n/g, () => separator);

/** Banks carry a transfer's title in lines of 35 characters. */
export const wrapTitleLines = (text: Text): string | null =>
  text ? text.replace(/.{35}/g, '$&\n').trim() : null;

/** Joins the lines that a bank broke after 35 characters; shorter ones are the customer's own. */
export const formatTitleLines = (text: Text): string => (text ?? '').replace(/(?<=.{35})(?:\r\n?|\n)/g, '');

/** For every text that is drawn: whoever wrote it, it hides nothing that the customer decides on. */
export const typeset = (text: string): string => keepTogether(joinShreds(closeGaps(keepStraight(text))));

/** Characters that turn round what follows them. */
const directionMarks = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;
const leftwards =
  '[\\u0590-\\u08ff\\ufb1d-\\ufdff\\ufe70-\\ufefc\\u{10800}-\\u{10fff}\\u{1e800}-\\u{1efff}]+';
const leftwardWords = new RegExp(`${leftwards}(?:[^\\p{L}\\p{N}]*${leftwards})*`, 'gu');

/**
 * A name in Hebrew or Arabic is written to the left, and nothing else with it: numbers that follow would change places.
 * Accents in heaps, which cover the lines around them, are cut.
 */
export const keepStraight = (text: string): string =>
  text
    .replace(directionMarks, '')
    .replace(/(\p{M}{4})\p{M}+/gu, '$1')
    .replace(leftwardWords, '$&\u200e');

/** What is not seen takes no room: at most one empty line, or one blank. */
const closeGaps = (text: string): string =>
  text.replace(/[\s\p{Cc}\p{DI}\u2800]{3,}/gu, (gap) => {
    const lines = gap.match(/[\n\u2028\u2029]/g)?.length ?? 0;
    return '\n'.repeat(Math.min(lines, 2)) || ' ';
  });

/** Many lines that have hardly begun, such as dots, would push what follows out of sight: they become one. */
const joinShreds = (text: string): string =>
  text.replace(/(?<!.)(?:.{0,9}\r?[\n\u2028\u2029]){5,}/g, (lines) => lines.replace(/\s+/g, ' '));

/**
 * A word of one letter stands with the next word: Polish lines do not end in "w" or "i", nor companies in "o.o.".
 * A sum with its currency is never broken, either: "20 000,00 PLN".
 */
const keepTogether = (text: string): string =>
  text
    .replace(/(?<![^\s(„"–-])([aiouwz]|sp\.) (?=\S)/gi, '$1\u00a0')
    .replace(/(?<=\d) (?=\d{3}(?!\d)|[A-Z]{3}\b)/g, '\u00a0');

/** "123456" in pieces of 3: "123 456" */
export const chunkText = (text: string, length: number): string =>
  length > 0 ? text.replace(new RegExp(`.{${length}}(?=.)`, 'g'), '$& ') : text;

/** The words of an HTML text in one line, for previews in lists. */
export const stripHtml = (html: Text): string =>
  decodeEntities(
    (html ?? '')
      .replace(/<!--.*?-->|<(style|script|title)\b.*?<\/\1\s*>/gis, '')
      .replace(/<\/?(?:p|div|br|hr|h\d|[dou]l|d[dt]|li|table|t[rdh]|pre|blockquote)\b[^<>]*>/gi, ' ')
      .replace(/<[/!]?[a-z][^<>]*>/gi, ''),
  )
    .replace(/\s+/g, ' ')
    .trim();
