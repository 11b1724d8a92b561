import type { OrderState } from './data/orderStates.ts';

/** Ways in which one bank differs from another. They hold from the moment when somebody changes them. */
export interface Manners {
  /** Seconds until the bank does what it has accepted; with `Infinity` it waits for `bank.book()`. */
  bookingDelay: number;
  /** Meanwhile an order is "przetwarzany przez automat"; else it keeps its old status. */
  showsProcessing: boolean;
  /** Why the bank refuses all that customers sign, where it does. */
  refusal: string | null;
  /** With a `refusal`, only the first order of a package is refused. */
  refusesOne: boolean;
  /** Where the first order of what is sent stops until `bank.book()`; others of its package go on. */
  stopsAt: OrderState | null;
  /** How many people sign for a company; `null`: two above a certain sum. */
  signatures: number | null;
  /** Lets a customer sign and send also what others have yet to sign. Nothing leaves then. */
  takesSendingEarly: boolean;
  /** Fields that its answers about orders, top-ups and packages lack, such as "mobileActions". */
  leavesOut: readonly string[];
  /** Customers with a biometric key sign with the sensor, too ("PO"), where the PIN alone was enough ("P"). */
  alwaysAsksForSensor: boolean;
  /** Lists all top-ups to whoever asks for one by its id. */
  ignoresTopUpIds: boolean;
}

export const usualManners = (): Manners => ({
  bookingDelay: 0,
  showsProcessing: false,
  refusal: null,
  refusesOne: false,
  stopsAt: null,
  signatures: null,
  takesSendingEarly: false,
  leavesOut: [],
  alwaysAsksForSensor: false,
  ignoresTopUpIds: false,
});

/** A record as this bank tells of it. */
export const asTold = ({ leavesOut }: Manners, record: object): object =>
  Object.fromEntries(Object.entries(record).filter(([field]) => !leavesOut.includes(field)));
