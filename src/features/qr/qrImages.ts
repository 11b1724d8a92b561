import { appContext } from '../../core/appContext.ts';
import { mobileServices } from '../../platform/mobileServices.ts';
import { type QrReader, readQrFromImage } from '../../platform/qrReader.ts';

/** The makers' own readers are better, but only there on some phones. */
export async function chooseQrReader(): Promise<QrReader> {
  const { storeType } = appContext();
  if (storeType === 'google_play' && (await mobileServices.isGms())) return 'google';
  if (storeType === 'app_gallery' && (await mobileServices.isHms())) return 'huawei';
  return 'basic';
}

/** The texts of all codes in a picture. */
export const readQrCodesFromImage = async (filePath: string): Promise<string[]> =>
  readQrFromImage(filePath, await chooseQrReader());
