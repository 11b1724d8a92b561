type Text = string | null | undefined;

export const textOrDashes = (text: Text): string => text || '---';

export const capitalizeFirstLetter = (text: Text): string =>
  (text ?? '').replace(/^./u, (letter) => letter.toUpperCase());

/** For putting a text into the middle of a sentence. */
export const decapitalize = (text: Text): string =>
  (text ?? '').replace(/^./u, (letter) => letter.toLowerCase());

/** "signAndRealization" is "sign_and_realization" in the keys of texts. */
export const toSeparatedLowerCase = (text: string, separator = '_'): string =>
  decapitalize(text).replace(/[A-Z]/g, (letter) => separator + letter.toLowerCase());

export const removeLineBreaks = (text: Text, separator = ''): string =>
  (text ?? '').replace(/\r\n?|\n/g, () => separator);

/** Banks carry a transfer's title in lines of 35 characters. */
export const wrapTitleLines = (text: Text): string | null =>
  text ? text.replace(/.{35}/g, '$&\n').trim() : null;

/** Joins the lines that a bank broke after 35 characters; shorter ones are the customer's own. */
export const formatTitleLines = (text: Text): string => (text ?? '').replace(/(?<=.{35})(?:\r\n?|\n)/g, '');

/** A word of one letter stands with the next word: Polish lines do not end in "w" or "i", nor companies in "o.o.". */
export const keepShortWords = (text: string): string =>
  text.replace(/(?<![^\s(„"–-])([aiouwz]|sp\.) (?=\S)/gi, '$1\u00a0');

/** "123456" in pieces of 3: "123 456" */
export const chunkText = (text: string, length: number): string =>
  length > 0 ? text.replace(new RegExp(`.{${length}}(?=.)`, 'g'), '$& ') : text;

/** What editors for Polish texts write in place of a character. */
const entities = new Map(
  Object.entries({
    amp: '&',
    lt: '<',
    gt: '>',
    quot: '"',
    apos: "'",
    nbsp: ' ',
    oacute: 'ó',
    Oacute: 'Ó',
    bdquo: '„',
    ldquo: '“',
    rdquo: '”',
    rsquo: '’',
    laquo: '«',
    raquo: '»',
    ndash: '–',
    mdash: '—',
    hellip: '…',
    bull: '•',
    sect: '§',
    deg: '°',
    euro: '€',
  }),
);

function readEntity(entity: string, name: string): string {
  if (!name.startsWith('#')) return entities.get(name) ?? entity;
  const code = Number(name.slice(1).replace(/^x/i, '0x'));
  return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : entity;
}

/** The words of an HTML text in one line, for previews in lists. */
export const stripHtml = (html: Text): string =>
  (html ?? '')
    .replace(/<!--.*?-->|<(style|script|title)\b.*?<\/\1\s*>/gis, '')
    .replace(/<\/?(?:p|div|br|hr|h\d|[ou]l|li|table|t[rdh]|blockquote)\b[^<>]*>/gi, ' ')
    .replace(/<[/!]?[a-z][^<>]*>/gi, '')
    .replace(/&(#?\w+);/g, readEntity)
    .replace(/\s+/g, ' ')
    .trim();
