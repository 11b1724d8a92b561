import { type AclResource, aclResources } from '../../models/acl.ts';
import { JsonError, JsonReader } from '../../registry/json.ts';

/** What the customer may do in each part of the bank's system. What is missing is not allowed. */
export type AclRights = ReadonlyMap<AclResource, number>;

/** How far a right reaches. */
export const AclLevel = { use: 1, create: 4, edit: 8 } as const;

/** What the customer may do with one account, as bits of its own `rights`. */
export const AclFlag = { details: 8, history: 32 } as const;

/** `level` is one of `AclLevel`. */
export function hasAccess(rights: AclRights, resource: AclResource, level: number = AclLevel.use): boolean {
  return hasBits(rights.get(resource), level);
}

/** Whether any of the rights is held, or with `all` every one. Nothing asked is nothing refused. */
export function hasRights(
  rights: AclRights,
  resources: readonly AclResource[],
  { level = AclLevel.use as number, all = false } = {},
): boolean {
  const holds = (resource: AclResource) => hasAccess(rights, resource, level);
  return resources.length === 0 || (all ? resources.every(holds) : resources.some(holds));
}

export const hasBits = (mask: number | null | undefined, bits: number): boolean => ((mask ?? 0) & bits) > 0;

/** Every kind of transfer that the customer can order. */
export const orderResources = [
  'ordersUs',
  'ordersSelf',
  'ordersExternal',
  'ordersZus',
  'ordersNormal',
  'ordersBluecash',
  'ordersSorbnet',
  'ordersStanding',
  'ordersInvestment',
  'ordersSalary',
] as const satisfies readonly AclResource[];

/** Reads the bank's answer. It also names parts that this application does not know. */
export function parseRights(text: string): AclRights {
  const reader = new JsonReader(text);
  const answer = reader.map(() => reader.value());
  reader.end();
  const rights = new Map<AclResource, number>();
  for (const [name, mask] of answer) {
    if (!isResource(name) || mask === null) continue;
    if (typeof mask !== 'number' || !Number.isInteger(mask)) throw new JsonError(`No mask for ${name}.`);
    rights.set(name, mask);
  }
  return rights;
}

const isResource = (name: string): name is AclResource => aclResources.has(name as AclResource);
