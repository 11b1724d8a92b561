import { host } from './host.ts';

/** Finds the codes in a picture; which ones a phone has depends on its maker and on the store. */
export type QrReader = 'basic' | 'google' | 'huawei';

const camera = (method: string) => host().call('corvin.plugins/corvin_qr_reader_camera', method);

export const cameraPermission = {
  isGranted: async () => (await camera('hasPermission')) === true,
  /** Asks the customer; fails when he refuses. */
  request: async () => void (await camera('requestPermission')),
};

/** The texts of all codes in a picture. */
export async function readQrFromImage(filePath: string, reader: QrReader): Promise<string[]> {
  const args = { filePath, reader };
  const codes = await host().call('corvin.plugins/corvin_qr_reader_image', 'readQr', args);
  return (codes as unknown[]).map(String);
}

/** Lets the customer pick a picture, and answers its path; nothing when he does not want to. */
export async function pickGalleryImage(): Promise<string | null> {
  return ((await host().call('gallery', 'pickImage')) as string | null) || null;
}
