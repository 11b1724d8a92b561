/*
 * Describes the customer's notification settings for logins, standing orders, account operations
 * and balances, once as the bank answers them and once in a push form. Logins and standing orders
 * have a single `config`, while operations and balances hold a list with one entry per account.
 * Field sets such as `schedule` and `operationsFields` are shared objects, so a field added to one
 * of them appears in each record built from it.
 */
import { bool, decimal, int, listOf, mapOf, nested, optional, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { numberAsSent, printedText } from './kinds.ts';

/** When and where the bank notifies: `weekdays` from 1 for Monday to 7, `hours` from 0 to 23. */
const schedule = {
  phone: optional(text),
  authenticatorId: optional(int),
  weekdays: optional(listOf(int)),
  hours: optional(listOf(int)),
};

/** `loginType`: 1 for successful logins, 0 for failed ones. */
export const loginNotificationFields = {
  active: bool,
  channel: text,
  mobileId: int,
  ...schedule,
  loginType: optional(listOf(int)),
};

/** `status`: 8 for executed standing orders, 9 for failed ones. */
export const standingOrdersNotificationFields = {
  active: bool,
  channel: text,
  mobileId: int,
  ...schedule,
  status: optional(listOf(int)),
};

/** The customer's devices that can be notified, by their id at the bank. */
const mobileIds = mapOf(printedText);

/**
 * Built from the exported field set, so the class and other users of that set keep the same
 * fields. `active`, `channel` and `mobileId` are plain fields; the schedule and `loginType` are
 * marked optional.
 */
export class LoginNotificationConfig extends record(
  'models_notifications_login.NotificationsLoginConfigModel',
  loginNotificationFields,
) {}

/**
 * `mobileIds` holds its values as texts, whereas `mobileId` in the config is an int. Code that
 * matches the two has to convert first, since 12 and "12" are not equal.
 */
export class LoginNotificationSettings extends record('models_notifications_login.NotificationsLoginModel', {
  config: nested(() => LoginNotificationConfig),
  mobileIds,
}) {}

/**
 * Differs from the login config in one field: `status` stands where that one has `loginType`.
 */
export class StandingOrdersNotificationConfig extends record(
  'models_notifications_operations_standing_orders.NotificationsStandingOrdersConfigModel',
  standingOrdersNotificationFields,
) {}

export class StandingOrdersNotificationSettings extends record(
  'models_notifications_operations_standing_orders.NotificationsStandingOrdersModel',
  { config: nested(() => StandingOrdersNotificationConfig), mobileIds },
) {}

/**
 * The two minimal amounts are `numberAsSent`, so 50.0 is written back as 50.0 and not as 50. The
 * fields of the same names in `operationsFields` are `decimal`, so the two levels do not share a
 * type.
 */
export class AccountOperationsNotificationEntry extends record(
  'models_notifications_operations.NotificationsOperationsConfigModel',
  {
    accountId: int,
    enableDiscretion: bool,
    enableLoad: bool,
    minimalDiscretionAmount: optional(numberAsSent),
    minimalLoadAmount: optional(numberAsSent),
    limit: optional(int),
    limitLeft: optional(int),
    dailyLimit: optional(int),
    dailyLimitLeft: optional(int),
    resetLimit: optional(bool),
    mobileActions: optional(text),
  },
) {}

/**
 * Channel, device, weekdays and hours are given once here for all accounts, and the entries in
 * `accounts` carry none of them. Limits and minimal amounts exist on both levels, and nothing here
 * merges them.
 */
const operationsFields = {
  accounts: listOf(nested(() => AccountOperationsNotificationEntry)),
  mobileIds,
  enabled: bool,
  active: bool,
  channel: text,
  phone: text,
  minimalDiscretionAmount: decimal,
  minimalLoadAmount: decimal,
  mobileId: int,
  authenticatorId: int,
  weekdays: listOf(int),
  hours: listOf(int),
  limit: int,
  limitLeft: int,
  dailyLimit: int,
  dailyLimitLeft: int,
};

/** `enabled` is false where the customer may not change them. */
export class OperationsNotificationSettings extends record(
  'models_notifications_operations.NotificationsOperationsModel',
  operationsFields,
) {}

/**
 * Unlike an entry for operations, this one has its own channel, device and schedule, so two
 * accounts can notify at different hours.
 */
export class BalanceNotificationEntry extends record(
  'models_notifications_balance.NotificationsBalanceConfigModel',
  { active: bool, channel: text, mobileId: int, accountId: int, ...schedule, mobileActions: optional(text) },
) {}

/**
 * Has no `enabled`, which its push form does have.
 */
export class BalanceNotificationSettings extends record(
  'models_notifications_balance.NotificationsBalanceModel',
  { accounts: listOf(nested(() => BalanceNotificationEntry)), mobileIds },
) {}

/** The settings above as a phone could keep them; here each page asks the bank instead. */
export class PushLoginSettings extends record('models_settings.SettingsPushNotificationLoginModel', {
  enabled: bool,
  config: nested(() => LoginNotificationConfig),
  mobileIds,
}) {}

/**
 * Uses the same config class as `StandingOrdersNotificationSettings`, so a config fits either
 * without conversion.
 */
export class PushStandingOrdersSettings extends record(
  'models_settings.SettingsPushNotificationStandingOrdersModel',
  { enabled: bool, config: nested(() => StandingOrdersNotificationConfig), mobileIds },
) {}

/**
 * The same fields as `OperationsNotificationSettings` under another record name; a change to
 * `operationsFields` reaches both.
 */
export class PushOperationsSettings extends record(
  'models_settings.SettingsPushNotificationOperationModel',
  operationsFields,
) {}

/**
 * Its entries are the same class as in `BalanceNotificationSettings`; only `enabled` is added.
 */
export class PushBalanceSettings extends record('models_settings.SettingsPushNotificationBalanceModel', {
  enabled: bool,
  accounts: listOf(nested(() => BalanceNotificationEntry)),
  mobileIds,
}) {}
