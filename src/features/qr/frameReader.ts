/** Runs beside the page, whose picture would stand still while a frame is searched. */
import { type DecodeFormat, decodeQR } from 'qr/decode.js';

self.onmessage = async ({ data: frame }: MessageEvent<VideoFrame>) => {
  const picture = await pixelsOf(frame).finally(() => frame.close());
  self.postMessage(codeIn(picture));
};

interface Picture {
  width: number;
  height: number;
  data: Uint8Array | Uint8ClampedArray;
  format: DecodeFormat;
}

/** Kept from frame to frame: a camera gives a hundred megabytes each second. */
let bytes = new Uint8Array();

async function pixelsOf(frame: VideoFrame): Promise<Picture> {
  const { width, height } = frame.visibleRect!;
  if (!frame.format) return drawn(frame, width, height);
  const size = frame.allocationSize();
  if (bytes.length !== size) bytes = new Uint8Array(size);
  await frame.copyTo(bytes);
  return { width, height, data: bytes, format: frame.format };
}

/** Some phones keep their frames where only a canvas can read them. */
function drawn(frame: VideoFrame, width: number, height: number): Picture {
  const canvas = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  canvas.drawImage(frame, 0, 0, width, height);
  return { width, height, data: canvas.getImageData(0, 0, width, height).data, format: 'RGBA' };
}

function codeIn({ format, ...picture }: Picture): string | null {
  try {
    return decodeQR(picture, { format });
  } catch {
    // Most frames hold none.
    return null;
  }
}
