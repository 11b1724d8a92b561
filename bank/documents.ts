/*
 * Writes simple PDF tables by hand and keeps documents in memory under random paths. `pdf` splits
 * the rows into pages, sends each text through `pdfText` so that it fits the font's encoding, and
 * joins numbered objects, a cross-reference table and a trailer. Its lengths and offsets count
 * characters, which works because each character ends up as one byte. `Documents` takes ready
 * records and does not call `pdf`.
 */
import { randomBytes } from 'node:crypto';
import { bankSettings } from './settings.ts';

export interface Document {
  /** The file's name for the customer. */
  name: string;
  type: string;
  content: Buffer;
}

/** Letters that the standard fonts keep under names of their own. */
const polish = 'ąćęłńóśźżĄĆĘŁŃÓŚŹŻ';
/**
 * Same order as `polish`, letter by letter, since both are read by index: 'ł' has index 3, goes
 * out as code 131, octal 203, and the fourth name here is `lslash`.
 */
const glyphs = [
  'aogonek cacute eogonek lslash nacute oacute sacute zacute zdotaccent',
  'Aogonek Cacute Eogonek Lslash Nacute Oacute Sacute Zacute Zdotaccent',
].flatMap((names) => names.split(' '));
/**
 * The 18 letters take codes 128 to 145, above ASCII and always three octal digits, so a digit that
 * follows is not read as part of the escape.
 */
const firstPolish = 128;

const pdfText = (text: string): string =>
  [...text]
    .map((char) => {
      const index = polish.indexOf(char);
      if (index >= 0) return `\\${(firstPolish + index).toString(8)}`;
      // A bare bracket or backslash would upset the PDF string, which is itself written in
      // brackets.
      if ('()\\'.includes(char)) return `\\${char}`;
      return char >= ' ' && char <= '~' ? char : char === '–' ? '-' : '?';
    })
    .join('');

const rowsOnPage = 30;

/** A heading over rows such as a label and its value, on as many pages as they take. */
export function pdf(title: string, rows: readonly (readonly unknown[])[]): Buffer {
  // Without rows there is still one page with its headings; 31 rows make two.
  const pages = Array.from({ length: Math.ceil(rows.length / rowsOnPage) || 1 }, (_, page) => {
    const lines = rows.slice(page * rowsOnPage, (page + 1) * rowsOnPage).flatMap((row, line) =>
      row.map((cell, column) => {
        // Two cells start at 56 and 220; four share the width and start at 56, 177, 298 and 418.
        const x = Math.round(56 + column * Math.min(164, 483 / row.length));
        // Cut to 70 before escaping, so no escape is split. The thirtieth row lands at 712 - 638 =
        // 74, still on the page.
        return `BT /F1 10 Tf ${x} ${712 - line * 22} Td (${pdfText(String(cell ?? '-').slice(0, 70))}) Tj ET`;
      }),
    );
    return [
      `BT /F1 11 Tf 56 790 Td (${pdfText(bankSettings.name)}) Tj ET`,
      `BT /F1 18 Tf 56 752 Td (${pdfText(title)}) Tj ET`,
      ...lines,
    ].join('\n');
  });
  // Objects 1 to 4 are fixed, then each page is followed by its content: 5 and 6, 7 and 8. The
  // references rely on this order in `objects`.
  const firstPage = 5;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${pages.map((_, page) => `${firstPage + page * 2} 0 R`).join(' ')}] /Count ${pages.length} >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding 4 0 R >>',
    `<< /Type /Encoding /BaseEncoding /WinAnsiEncoding /Differences [${firstPolish} /${glyphs.join(' /')}] >>`,
    ...pages.flatMap((text, page) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F1 3 0 R >> >> /Contents ${firstPage + page * 2 + 1} 0 R >>`,
      `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    ]),
  ];
  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return String(offset).padStart(10, '0');
  });
  // Each entry must be exactly 20 bytes, hence the space before the line break.
  const table = offsets.map((offset) => `${offset} 00000 n \n`).join('');
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${table}`;
  // Finds the table and not a customer's text, because `pdfText` turns line breaks into '?'.
  const start = file.indexOf('xref\n0 ');
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}

/** Documents wait under addresses that cannot be guessed; only whoever got the address fetches them. */
export class Documents {
  private readonly waiting = new Map<string, Document>();

  add(document: Document): string {
    const path = `documents/${randomBytes(18).toString('base64url')}`;
    this.waiting.set(path, document);
    return path;
  }

  /**
   * Reading does not remove the document, so the same path can be fetched again.
   */
  get(path: string): Document | undefined {
    return this.waiting.get(path);
  }
}
