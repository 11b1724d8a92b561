/** How far a payment order has come; the numbers are the bank's. */
const orderStates = {
  hiddenNew: [-4, 'niewidoczny nowy'],
  new: [1, 'nowy'],
  partlySigned: [2, 'niepełny podpis'],
  signed: [3, 'podpisany'],
  passedOn: [4, 'przekazany do realizacji'],
  done: [8, 'zrealizowany'],
  rejected: [9, 'odrzucony'],
  /** Somebody at a company wants to have the order back, and others have to agree. */
  withdrawalUnsigned: [11, 'anulowanie - niepodpisane'],
  withdrawalPartlySigned: [12, 'anulowanie - niepełny podpis'],
  withdrawalSigned: [13, 'anulowanie - podpisane'],
  awaitsFunds: [21, 'czeka na wolne środki'],
  deleted: [22, 'usunięty'],
  processing: [102, 'przetwarzany przez automat'],
  /** A private customer can sign such an order again. */
  withdrawn: [104, 'anulowany'],
  awaitsOperator: [200, 'do sprawdzenia przez operatora'],
  held: [201, 'wstrzymany'],
} as const;

export type OrderState = keyof typeof orderStates;

type OrderStatus = { orderStatusId: number; status: string };

export function inState(state: OrderState): OrderStatus {
  const [orderStatusId, status] = orderStates[state];
  return { orderStatusId, status };
}

/** An order is "nowy", a package "nowa", a top-up "nowe". */
export const withEnding = (status: string, ending: 'a' | 'e'): string =>
  status.replace(/(an|on|ow|ęt)y(?= |$)/, `$1${ending}`);

/** Whether somebody wants to have the order back. Until all have signed that, the order leaves on its day. */
export const isBeingWithdrawn = (order: Pick<OrderStatus, 'orderStatusId'>): boolean =>
  isIn(order, 'withdrawalUnsigned', 'withdrawalPartlySigned', 'withdrawalSigned');

export const isIn = (
  { orderStatusId }: Pick<OrderStatus, 'orderStatusId'>,
  ...states: OrderState[]
): boolean => states.some((state) => orderStates[state][0] === orderStatusId);
