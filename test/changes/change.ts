import type { World } from '../world.ts';

/** The customer who confirms all changes. */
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
  /** Sets up what `want` then changes. */
  begin: () => Promise<unknown>;
  want: () => Promise<unknown>;
  wantOther: () => Promise<unknown>;
  /** Closes the page of an operation. A setting has none of its own. */
  leave?: () => void;
  /** Checks what the customer reads now, and answers whether he reads that nobody knows the outcome. */
  isInDoubt: () => Promise<boolean>;
}
