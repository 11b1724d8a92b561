import { bool, preset, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

const flag = preset(bool, () => false);

/** Optional functions that the bank switches on. */
export class FeatureFlagsModel extends record('models_system_features.SystemFeaturesModel', {
  mobileSignatureLogin: flag,
  mobileSignatureSign: flag,
  loginAuthenticatorQrCode: flag,
  loginAuthenticatorNewCode: flag,
  sseRews: flag,
  loginMobileQrCode: flag,
}) {}

/** The lowest version of the application that the bank accepts, for each store. */
export class AppVersionsModel extends record('models_system_mobile.SystemMobileModel', {
  apiVersion: text,
  minAndroidVersion: text,
  minIOSVersion: text,
  minHuaweiVersion: text,
}) {
  /** `storeType` is "app_store", "google_play" or "app_gallery". */
  isUpdateRequired(storeType: string, installedVersion: string): boolean {
    const minimums = new Map([
      ['app_store', this.minIOSVersion],
      ['google_play', this.minAndroidVersion],
      ['app_gallery', this.minHuaweiVersion],
    ]);
    const minimum = minimums.get(storeType);
    if (minimum === undefined) throw new Error(`_getMinVersion: No such store supported ${storeType}`);
    return versionNumber(installedVersion) < versionNumber(minimum);
  }
}

/** A number that orders versions; what follows "+" is the build and does not count. */
export function versionNumber(version: string | null): number {
  const parts = version?.split('+', 1)[0]?.split('.') ?? [];
  if (parts.length !== 3 || !parts.every((part) => /^\d+$/.test(part)))
    throw new Error(`Invalid version format. Acceptable format: 1.0.0 or 1.0.0+1, got: ${version}`);
  return Number(parts.map((part) => part.padStart(4, '0')).join(''));
}
