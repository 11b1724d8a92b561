import { formatAmount, parseAmountValue } from '../../ui/format/amount.ts';
import { formatDate } from '../../ui/format/dates.ts';
import { codePath } from './codePath.ts';
import type { PaymentQrForm } from './paymentQrForm.ts';

const width = 220;
const height = 500;
const margin = 20;
const codeSize = width - 2 * margin;
/** Whoever gets the picture may enlarge it. */
const sharpness = 3;

interface Line {
  text: string;
  font: string;
  /** From the line above, or from the code. */
  distance: number;
}

/** The code as a PNG picture, with words for who does not scan it. White in every theme, as scanners need it. */
export async function generateQrImage(form: PaymentQrForm): Promise<Uint8Array> {
  const canvas = document.createElement('canvas');
  canvas.width = width * sharpness;
  canvas.height = height * sharpness;
  const pen = canvas.getContext('2d')!;
  pen.scale(sharpness, sharpness);
  pen.fillStyle = '#fff';
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = '#000';
  const lines = linesFor(pen, form.controls);
  const words = lines.reduce((sum, { distance }) => sum + distance, 0);
  const top = (height - codeSize - words) / 2;
  drawCode(pen, form.qrText, top);
  drawLines(pen, lines, top + codeSize);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (!picture) throw new Error('The browser made no picture.');
  return new Uint8Array(await picture.arrayBuffer());
}

function drawCode(pen: CanvasRenderingContext2D, text: string, top: number): void {
  const { path, size } = codePath(text);
  pen.save();
  pen.translate(margin, top);
  pen.scale(codeSize / size, codeSize / size);
  pen.fill(new Path2D(path));
  pen.restore();
}

function drawLines(pen: CanvasRenderingContext2D, lines: readonly Line[], top: number): void {
  pen.textAlign = 'center';
  let y = top;
  for (const { text, font, distance } of lines) {
    y += distance;
    pen.font = font;
    pen.fillText(text, width / 2, y);
  }
}

function linesFor(pen: CanvasRenderingContext2D, { title, amount }: PaymentQrForm['controls']): Line[] {
  const sum = parseAmountValue(amount.value);
  const facts: [label: string, value: string][] = [
    ['Data utworzenia', formatDate(new Date())],
    ['Tytułem', title.value ?? ''],
  ];
  if (sum) facts.push(['Kwota', `${formatAmount(sum)} PLN`]);
  const font = '500 14px Poppins, sans-serif';
  return [
    { text: 'Fotoprzelew', font: '600 18px Poppins, sans-serif', distance: 38 },
    ...facts.flatMap(([label, value]) => [
      { text: label, font: '400 12px Poppins, sans-serif', distance: 32 },
      ...wrapped(pen, font, value).map((text) => ({ text, font, distance: 18 })),
    ]),
  ];
}

function wrapped(pen: CanvasRenderingContext2D, font: string, text: string): string[] {
  pen.font = font;
  const lines = [''];
  for (const word of text.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    if (pen.measureText(longer).width <= codeSize) lines[lines.length - 1] = longer;
    else lines.push(word);
  }
  return lines;
}
