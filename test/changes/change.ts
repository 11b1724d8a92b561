import type { World } from '../world.ts';

/** Who confirms them all. */
export const customer = {} as {
  world: World;
  /** The PINs that he would try at a login, in this order. */
  pins: string[];
};

/** Something that the customer has the bank change: what he wants, and what else he may want of the same thing. */
export interface Change {
  name: string;
  /** Whether the bank tells afterwards what it has. */
  isTold: boolean;
  /** So that there is something to change. */
  begin: () => Promise<unknown>;
  want: () => Promise<unknown>;
  wantOther: () => Promise<unknown>;
  /** Checks what he reads now, and answers whether he reads that nobody knows. */
  isInDoubt: () => Promise<boolean>;
}
