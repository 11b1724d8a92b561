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
const glyphs = [
  'aogonek cacute eogonek lslash nacute oacute sacute zacute zdotaccent',
  'Aogonek Cacute Eogonek Lslash Nacute Oacute Sacute Zacute Zdotaccent',
].flatMap((names) => names.split(' '));
const firstPolish = 128;

const pdfText = (text: string): string =>
  [...text]
    .map((char) => {
      const index = polish.indexOf(char);
      if (index >= 0) return `\\${(firstPolish + index).toString(8)}`;
      if ('()\\'.includes(char)) return `\\${char}`;
      return char >= ' ' && char <= '~' ? char : char === '–' ? '-' : '?';
    })
    .join('');

/** One page: a heading and lines of a label and a value. */
export function pdf(title: string, lines: readonly (readonly [label: string, value: unknown])[]): Buffer {
  const text = [
    `BT /F1 11 Tf 56 790 Td (${pdfText(bankSettings.name)}) Tj ET`,
    `BT /F1 18 Tf 56 752 Td (${pdfText(title)}) Tj ET`,
    ...lines.flatMap(([label, value], index) => {
      const y = 712 - index * 22;
      return [
        `BT /F1 10 Tf 56 ${y} Td (${pdfText(label)}) Tj ET`,
        `BT /F1 10 Tf 220 ${y} Td (${pdfText(String(value ?? '-').slice(0, 70))}) Tj ET`,
      ];
    }),
  ].join('\n');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F1 4 0 R >> >> /Contents 6 0 R >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding 5 0 R >>',
    `<< /Type /Encoding /BaseEncoding /WinAnsiEncoding /Differences [${firstPolish} /${glyphs.join(' /')}] >>`,
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
  ];
  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return String(offset).padStart(10, '0');
  });
  const table = offsets.map((offset) => `${offset} 00000 n \n`).join('');
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${table}`;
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

  get(path: string): Document | undefined {
    return this.waiting.get(path);
  }
}
