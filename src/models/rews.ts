import { int, mapOf } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** The bank's resources whose changes it announces. */
export const rewsResources = [
  'ordersPackages',
  'acl',
  'accounts',
  'resources',
  'orders',
  'currencies',
  'contractors',
  'administration',
  'mobileRecharges',
  'cardsHolds',
  'cardsHistory',
  'ordersStandingsHistory',
  'settings',
  'bankMessages',
  'departments',
  'atms',
  'auth',
  'authorization',
  'dispositions',
  'ordersStandings',
  'templates',
  'credits',
  'bankNews',
  'deposits',
  'cards',
  'history',
  'externalBanks',
  'mobilePush',
  'login',
  'massMessages',
] as const;

export type RewsResource = (typeof rewsResources)[number];

/** "bankMessages" is asked for under "bank-messages". */
export const rewsPath = (resource: RewsResource): string =>
  resource.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

/** The present version of each of the bank's resources. */
export class RewsVersions extends record('models_rews.RewsModel', { rews: mapOf(int) }) {}
