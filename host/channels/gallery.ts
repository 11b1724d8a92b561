import { copyFile, mkdir, readdir, readFile } from 'node:fs/promises';
import { basename, extname, join } from 'node:path';
import jpeg from 'jpeg-js';
import { PNG } from 'pngjs';
import { decodeQRBatch } from 'qr/decode.js';
import { HostError } from '../../src/platform/host.ts';
import { type Channel, method } from '../channel.ts';

/** What the customer lets the application use. */
export interface Permissions {
  camera: boolean;
  gallery: boolean;
}

const readers = ['basic', 'google', 'huawei'];

/** The pictures on the phone. */
export class Gallery {
  constructor(private readonly folder: string) {}

  /** Puts a PNG or JPEG file on the phone. */
  async add(file: string): Promise<void> {
    await mkdir(this.folder, { recursive: true, mode: 0o700 });
    await copyFile(file, join(this.folder, `${Date.now()}${extname(file).toLowerCase()}`));
  }

  /** The customer always picks the latest. */
  async pick(): Promise<string | null> {
    const files = await readdir(this.folder).catch(() => []);
    const latest = files.sort().at(-1);
    if (!latest) console.log('The gallery is empty. Add a picture with: npm run phone -- picture FILE');
    return latest ? join(this.folder, latest) : null;
  }

  async readCodes(path: string): Promise<string[]> {
    // No other file of the computer is a picture of this phone.
    const file = await readFile(join(this.folder, basename(path))).catch(() => {
      throw new HostError('105', 'There is no such picture.');
    });
    const [found = []] = await decodeQRBatch([readPicture(file)], { timeLimit: 1000 });
    return found.filter((result) => typeof result === 'string');
  }
}

function readPicture(file: Buffer): { width: number; height: number; data: Uint8Array } {
  try {
    return file.readUInt16BE() === 0xffd8 ? jpeg.decode(file, { useTArray: true }) : PNG.sync.read(file);
  } catch {
    throw new HostError('106', 'This is no PNG or JPEG picture.');
  }
}

export function gallery(pictures: Gallery, permissions: Permissions): Channel {
  return {
    pickImage: method({}, () => {
      if (permissions.gallery) return pictures.pick();
      throw new HostError('photo_access_denied', 'The customer does not allow it.');
    }),
  };
}

export function qrImageReader(pictures: Gallery): Channel {
  return {
    readQr: method({ filePath: 'text', reader: 'text' }, ({ filePath, reader }) => {
      if (!readers.includes(reader)) throw new HostError('100', 'There is no such reader.');
      return pictures.readCodes(filePath);
    }),
  };
}

/** The picture itself is the web view's. */
export function camera(permissions: Permissions): Channel {
  return {
    hasPermission: method({}, () => permissions.camera),
    requestPermission: method({}, () => {
      if (!permissions.camera) throw new HostError('200', 'The customer does not allow it.');
    }),
  };
}
