import { bool, int, listOf, oneOf, optional, preset, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** What the device keeps for one section of the settings; every section has at least this switch. */
export class SettingsValue extends record('models_settings.SettingsModel', { enabled: bool }) {}

const biometricTypes = ['fingerprint', 'face', 'iris', 'face_id', 'touch_id', 'unknown'] as const;

/** `keyName` names the key pair in the device's key store. `inDoubt`: the bank may have it the other way. */
export class BiometricSettings extends record('models_settings.SettingsBiometricModel', {
  enabled: bool,
  keyName: text,
  biometricTypes: listOf(oneOf(biometricTypes)),
  inDoubt: optional(bool),
}) {}

/**
 * `tokenJwt` fetches BLIK codes without a login: it is stored encrypted and never logged. In doubt, the bank may have
 * BLIK, or quick payments alone, the other way.
 */
export class BlikSettings extends record('models_settings.SettingsBlikModel', {
  enabled: bool,
  enabledQuickPayment: bool,
  publicAccountId: text,
  tokenJwt: text,
  accountId: int,
  inDoubt: optional(bool),
  quickPaymentInDoubt: optional(bool),
}) {}

/** What the quick preview before the login shows. */
export class NotificationSettings extends record('models_settings.SettingsNotificationModel', {
  enabled: bool,
  balancePercentEnabled: bool,
  balanceAmountEnabled: bool,
  /** The amount that counts as 100 percent. */
  balanceMaxAmount: int,
  accountId: int,
  historyEnabled: bool,
  ordersEnabled: bool,
}) {}

/** `enabled`: products by category; `switcher`: the one list of all products offers to change to that. */
export class ProductCategorySettings extends record('models_settings.SettingsProductCategoryModel', {
  enabled: bool,
  switcher: bool,
}) {}

export const historyChartRanges = ['months_12', 'months_6', 'days_7'] as const;
export type SettingsProductHistoryChartRange = (typeof historyChartRanges)[number];

export class ProductHistoryChartSettings extends record('models_settings.SettingsProductHistoryChartModel', {
  enabled: bool,
  range: oneOf(historyChartRanges),
}) {}

/** For developers: how the application connects. */
export class NetworkSecuritySettings extends record('core_blocs.DeveloperData', {
  sslPinningEnabled: preset(bool, () => false),
  proxyEnabled: preset(bool, () => false),
  proxyHost: text,
  proxyPort: text,
}) {}
