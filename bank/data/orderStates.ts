/** How far a payment order has come; the numbers are the bank's. */
const orderStates = {
  hidden: [-4, 'niewidoczny nowy'],
  new: [1, 'nowy'],
  partlySigned: [2, 'niepełny podpis'],
  signed: [3, 'podpisany'],
  passedOn: [4, 'przekazany do realizacji'],
  done: [8, 'zrealizowany'],
  rejected: [9, 'odrzucony'],
  deleted: [22, 'usunięty'],
  processing: [102, 'przetwarzany przez automat'],
  /** Where a private customer finds a transfer whose signature she has withdrawn; she can sign it again. */
  withdrawn: [104, 'anulowany'],
} as const;

export type OrderState = keyof typeof orderStates;

type Standing = { orderStatusId: number; status: string };

export function inState(state: OrderState): Standing {
  const [orderStatusId, status] = orderStates[state];
  return { orderStatusId, status };
}

/** An order is "nowy", a package "nowa", a top-up "nowe". */
export const withEnding = (status: string, ending: 'a' | 'e'): string =>
  status.replace(/(an|on|ow|ęt)y(?= |$)/, `$1${ending}`);

export const isIn = ({ orderStatusId }: Pick<Standing, 'orderStatusId'>, ...states: OrderState[]): boolean =>
  states.some((state) => orderStates[state][0] === orderStatusId);
