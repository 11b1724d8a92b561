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

/** The code as a PNG picture, with the words for who does not scan it. White in every theme, as scanners need it. */
export async function generateQrImage({ qrText, controls }: PaymentQrForm): Promise<Uint8Array> {
  const canvas = document.createElement('canvas');
  canvas.width = width * sharpness;
  canvas.height = height * sharpness;
  const pen = canvas.getContext('2d')!;
  pen.scale(sharpness, sharpness);
  pen.fillStyle = '#fff';
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = '#000';
  drawCode(pen, qrText);
  drawWords(pen, controls);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (!picture) throw new Error('The browser made no picture.');
  return new Uint8Array(await picture.arrayBuffer());
}

function drawCode(pen: CanvasRenderingContext2D, text: string): void {
  const { path, size } = codePath(text);
  pen.save();
  pen.translate(margin, margin);
  pen.scale(codeSize / size, codeSize / size);
  pen.fill(new Path2D(path));
  pen.restore();
}

function drawWords(pen: CanvasRenderingContext2D, { title, amount }: PaymentQrForm['controls']): void {
  const sum = parseAmountValue(amount.value);
  const facts = [
    ['Data utworzenia', formatDate(new Date())],
    ['Tytułem', title.value ?? ''],
    ...(sum ? [['Kwota', `${formatAmount(sum)} PLN`]] : []),
  ];
  pen.textAlign = 'center';
  let y = margin + codeSize + 38;
  const write = (text: string, font: string, lineHeight: number) => {
    pen.font = font;
    for (const line of linesOf(pen, text)) {
      pen.fillText(line, width / 2, y);
      y += lineHeight;
    }
  };
  write('Fotoprzelew', '600 18px Poppins, sans-serif', 30);
  for (const [label = '', value = ''] of facts) {
    y += 8;
    write(label, '400 12px Poppins, sans-serif', 18);
    write(value, '500 14px Poppins, sans-serif', 19);
  }
}

function linesOf(pen: CanvasRenderingContext2D, text: string): string[] {
  const lines = [''];
  for (const word of text.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    if (pen.measureText(longer).width <= codeSize) lines[lines.length - 1] = longer;
    else lines.push(word);
  }
  return lines;
}
