/*
 * Reads and saves the notification settings for logins, standing orders, operations and balances.
 * The fetch functions leave the cache off, so that a screen shows what the bank holds now. The
 * save functions share `saveRequest`, which marks the request as a writing one, and their answers
 * carry an `authorization` instead of the new settings. Saving therefore takes two steps, and a
 * fetch between sending and signing still gives the old settings.
 */
import {
  AccountOperationsNotificationEntry,
  BalanceNotificationEntry,
  BalanceNotificationSettings,
  LoginNotificationSettings,
  loginNotificationFields,
  OperationsNotificationSettings,
  StandingOrdersNotificationSettings,
  standingOrdersNotificationFields,
} from '../models/notificationSettings.ts';
import { bool, decimal, int, listOf, nested, optional, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { type RestMethod, RestRequest } from './restRequest.ts';
import { OperationAuthorization } from './signing.ts';

/**
 * One field shared by the four answers to a save. The type is given through a function, which lets
 * `nested` put off looking it up.
 */
const authorization = nested(() => OperationAuthorization);

/**
 * Takes its fields from the list in the settings model, so a field added to
 * `loginNotificationFields` is sent with the save as well.
 */
export class LoginNotificationSettingsRequest extends record(
  'api.RestNotificationsLoginCreateRequest',
  loginNotificationFields,
) {}

export class LoginNotificationSettingsResponse extends record('api.RestNotificationsLoginCreateResponse', {
  authorization,
}) {}

export class StandingOrderNotificationSettingsRequest extends record(
  'api.RestNotificationsStandingOrdersCreateRequest',
  standingOrdersNotificationFields,
) {}

export class StandingOrderNotificationSettingsResponse extends record(
  'api.RestNotificationsStandingOrdersCreateResponse',
  { authorization },
) {}

/**
 * An unset optional field is left out of the JSON, while an unset plain one goes out as null.
 * Leaving `weekdays` unset thus sends nothing about weekdays, which is not the same as sending an
 * empty list.
 */
export class OperationNotificationSettingsRequest extends record(
  'api.RestNotificationsOperationsCreateRequest',
  {
    active: bool,
    channel: text,
    mobileId: optional(int),
    minimalDiscretionAmount: optional(decimal),
    minimalLoadAmount: optional(decimal),
    weekdays: optional(listOf(int)),
    hours: optional(listOf(int)),
    accounts: optional(listOf(nested(() => AccountOperationsNotificationEntry))),
  },
) {}

export class OperationNotificationSettingsResponse extends record(
  'api.RestNotificationsOperationsCreateResponse',
  { authorization },
) {}

/**
 * The body holds a list even though `saveBalanceNotifications` puts just one entry into it.
 */
export class BalanceNotificationsRequest extends record('api.RestNotificationsBalanceCreateRequest', {
  accounts: listOf(nested(() => BalanceNotificationEntry)),
}) {}

export class BalanceNotificationSettingsResponse extends record(
  'api.RestNotificationsBalanceCreateResponse',
  {
    authorization,
  },
) {}

export const fetchLoginNotifications = () =>
  RestRequest.create('notifications-login', LoginNotificationSettings).setCacheEnabled(false);

export const fetchStandingOrdersNotifications = () =>
  RestRequest.create('notifications-standing-orders', StandingOrdersNotificationSettings).setCacheEnabled(
    false,
  );

export const fetchOperationsNotifications = () =>
  RestRequest.create('notifications-operations', OperationsNotificationSettings).setCacheEnabled(false);

export const fetchBalanceNotifications = () =>
  RestRequest.create('notifications-balance', BalanceNotificationSettings).setCacheEnabled(false);

/** Nothing changes until the customer has signed the authorization in the answer. */
const saveRequest = <T>(path: string, answer: new () => T, method: RestMethod, body: object) =>
  RestRequest.create(path, answer).setMethod(method).setCacheEnabled(false).setWrites().setBody(body);

export const saveLoginNotifications = (settings: LoginNotificationSettingsRequest) =>
  saveRequest('notifications-login', LoginNotificationSettingsResponse, 'post', settings);

export const saveStandingOrdersNotifications = (settings: StandingOrderNotificationSettingsRequest) =>
  saveRequest('notifications-standing-orders', StandingOrderNotificationSettingsResponse, 'post', settings);

/**
 * This path is saved with `put`, while the other three use `post`, so the method has to be passed
 * for each path.
 */
export const saveOperationsNotifications = (settings: OperationNotificationSettingsRequest) =>
  saveRequest('notifications-operations', OperationNotificationSettingsResponse, 'put', settings);

/** For one account at a time. */
export const saveBalanceNotifications = (account: BalanceNotificationEntry) =>
  saveRequest(
    'notifications-balance',
    BalanceNotificationSettingsResponse,
    'post',
    new BalanceNotificationsRequest({ accounts: [account] }),
  );
