import { writeFile } from 'node:fs/promises';
import encodeQR from 'qr';

const width = 640;
const height = 480;

/** What a camera sees that is held before a code on a grey wall. */
export async function filmCode(text: string, file: string): Promise<void> {
  const rows = encodeQR(text, 'raw', { border: 3, scale: 8 });
  const picture = Buffer.alloc(width * height * 1.5, 128);
  const corner = ((height - rows.length) >> 1) * width + ((width - rows.length) >> 1);
  for (const [y, row] of rows.entries())
    for (const [x, isDark] of row.entries()) picture[corner + y * width + x] = isDark ? 40 : 215;
  const frame = Buffer.concat([Buffer.from('FRAME\n'), picture]);
  const head = `YUV4MPEG2 W${width} H${height} F30:1 Ip A1:1 C420jpeg\n`;
  await writeFile(file, Buffer.concat([Buffer.from(head), frame, frame]));
}
