/** Ways in which one bank differs from another. They hold from the moment when somebody changes them. */
export interface Manners {
  /** Seconds until the bank does what it has accepted; with `Infinity` it waits for `bank.book()`. */
  bookingDelay: number;
  /** Meanwhile an order is "przetwarzany przez automat"; else it keeps its old status. */
  showsProcessing: boolean;
  /** Why the bank refuses all that customers sign, where it does. */
  refusal: string | null;
  /** Customers with a biometric key sign with the sensor, too ("PO"), where the PIN alone was enough ("P"). */
  alwaysAsksForSensor: boolean;
  /** Lists all top-ups to whoever asks for one by its id. */
  ignoresTopUpIds: boolean;
}

export const usualManners = (): Manners => ({
  bookingDelay: 0,
  showsProcessing: false,
  refusal: null,
  alwaysAsksForSensor: false,
  ignoresTopUpIds: false,
});
