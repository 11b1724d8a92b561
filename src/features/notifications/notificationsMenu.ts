import { type AclRights, hasRights } from '../../core/rights/rights.ts';
import type { AclResource } from '../../models/acl.ts';

/** The bank notifies of these, where it lets the customer's phone have them, too. */
const kinds = {
  operations: ['notificationsOperations', 'mobileNotificationsOperations'],
  login: ['notificationsLogin', 'mobileNotificationsLogin'],
  balance: ['notificationsBalance', 'mobileNotificationsBalance'],
  standingOrders: ['notificationsStandingOrders', 'mobileNotificationsStandingOrders'],
} as const satisfies Record<string, readonly AclResource[]>;

export type NotificationKind = keyof typeof kinds;

export const notificationKinds = (rights: AclRights): NotificationKind[] =>
  (Object.keys(kinds) as NotificationKind[]).filter((kind) => hasRights(rights, kinds[kind], { all: true }));
