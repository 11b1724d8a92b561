import { host } from './host.ts';

/** What the build and the bank set. Nothing here has a default in the code. */
export interface Settings {
  BANK_APP_NAME: string;
  /** The banks that this build serves, separated by "|"; empty for all. */
  BANK_APP_IDENTIFIER: string;
  BANK_APP_PACKAGE_NAME: string;
  BANK_APP_STORE_TYPE: string;
  BANK_APP_ANDROID_STORE_ID: string;
  BANK_APP_IOS_STORE_ID: string;
  BANK_APP_HUAWEI_STORE_ID: string;
  configurationHost: string;
  configurationPort: number;
  configurationCredential: string;
  configurationCertificate: string;
  publicHost: string;
  applicationConstantAndroid: string;
  applicationConstantOther: string;
  credentialFallbackPassword: string;
  /** Only the one build whose BLIK is an outside payment application has these. */
  dedicatedBankApplicationId?: string;
  outsidePaymentName?: string;
  outsidePaymentPackage?: string;
  outsidePaymentLink?: string;
  outsidePaymentIosLink?: string;
  outsidePaymentStoreLink?: string;
  /** The address of a map style; without it the application draws its own map. */
  mapStyle?: string;
  /** Where an iPhone's maps open a place. */
  webMapAddress?: string;
}

type Need = 'text' | 'filled text' | 'port' | 'optional text';

const needs: { [K in keyof Required<Settings>]: Need } = {
  BANK_APP_NAME: 'filled text',
  BANK_APP_IDENTIFIER: 'text',
  BANK_APP_PACKAGE_NAME: 'filled text',
  BANK_APP_STORE_TYPE: 'filled text',
  BANK_APP_ANDROID_STORE_ID: 'text',
  BANK_APP_IOS_STORE_ID: 'text',
  BANK_APP_HUAWEI_STORE_ID: 'text',
  configurationHost: 'filled text',
  configurationPort: 'port',
  configurationCredential: 'filled text',
  configurationCertificate: 'filled text',
  publicHost: 'filled text',
  applicationConstantAndroid: 'filled text',
  applicationConstantOther: 'filled text',
  credentialFallbackPassword: 'filled text',
  dedicatedBankApplicationId: 'optional text',
  outsidePaymentName: 'optional text',
  outsidePaymentPackage: 'optional text',
  outsidePaymentLink: 'optional text',
  outsidePaymentIosLink: 'optional text',
  outsidePaymentStoreLink: 'optional text',
  mapStyle: 'optional text',
  webMapAddress: 'optional text',
};

const fits: Record<Need, (value: unknown) => boolean> = {
  text: (value) => typeof value === 'string',
  'filled text': (value) => typeof value === 'string' && value.trim() !== '',
  port: (value) => Number.isInteger(value) && Number(value) > 0 && Number(value) < 65536,
  'optional text': (value) => value == null || typeof value === 'string',
};

export class SettingMissingError extends Error {
  override readonly name = 'SettingMissingError';

  constructor(readonly key: string) {
    super(`Setting missing or unusable: ${key}`);
  }
}

export async function readSettings(): Promise<Settings> {
  const values = ((await host().call('settings', 'read')) ?? {}) as Record<string, unknown>;
  for (const [key, need] of Object.entries(needs)) {
    if (!fits[need](values[key])) throw new SettingMissingError(key);
  }
  return values as unknown as Settings;
}
