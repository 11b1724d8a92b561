import type { AuthorizationRequest, Button } from './authorizations.ts';
import { BankError, type Core } from './core.ts';
import type { Order } from './data/orders.ts';
import type { World } from './data/world.ts';
import { carryOut, showProcessing } from './orderDecisions.ts';
import { signaturesMissing } from './signatures.ts';

/** What is signed: an order, or the orders of a package as they are at that moment. */
export interface Subject {
  type: number;
  kind: string;
  id: number;
  orders: () => Order[];
  /** What the customer may do with these orders at that moment. */
  actions: () => string[];
}

type Offered = Pick<AuthorizationRequest, 'buttons' | 'refused' | 'needs'>;

/** What the customer can do with orders on file, and the button that confirms each. */
const buttonOf: Record<string, Button> = {
  sign: 'sign',
  signAndRealization: 'signAndRealization',
  realization: 'realization',
  revertSign: 'confirm',
  unpack: 'confirm',
  delete: 'confirm',
};

const secondSignature = 'Przelew musi podpisać jeszcze druga osoba. Wybierz samo podpisanie.';
const changed = 'W międzyczasie zmienił się stan tej operacji. Sprawdź ją na liście.';
const refused = 'Bank odrzucił tę operację.';

/** The button for an action, unless the orders have changed since the customer saw them: a colleague signs, too. */
export function buttonFor({ bookings }: Core, { actions, orders }: Subject, action: unknown): Button {
  bookings.assertFree(idsOf(orders()));
  const button = buttonOf[String(action)];
  if (!button || !actions().includes(String(action))) throw new BankError(400, changed);
  return button;
}

const idsOf = (orders: readonly Order[]): number[] => orders.map(({ orderId }) => orderId);

/** What the customer agrees to: which orders, and the sum of each. */
const sumsOf = (orders: readonly Order[]): string =>
  orders.map(({ orderId, totalAmount }) => `${orderId}: ${totalAmount.value}`).join();

/** The buttons that a new order offers. */
export function offeredFor(world: World, order: Order): Offered {
  if (signaturesMissing(world, [order]) > 1 && !world.manners.takesSendingEarly)
    return { buttons: ['sign'], refused: { signAndRealization: secondSignature } };
  return { buttons: world.profile.corporate ? ['sign', 'signAndRealization'] : ['signAndRealization'] };
}

/** Asks the customer for his signature, and does what he signed. */
export function authorizeOrders(
  core: Core,
  world: World,
  subject: Subject,
  action: string,
  offered: Offered,
) {
  const { state, authorizations, bookings, manners } = core;
  const shown = sumsOf(subject.orders());
  const isOffered = () => action === 'create' || subject.actions().includes(action);
  return authorizations.open({
    type: subject.type,
    profile: world.profile.key,
    item: subject.id,
    action,
    ...offered,
    check: () => {
      bookings.assertFree(idsOf(subject.orders()));
      if (!isOffered() || sumsOf(subject.orders()) !== shown) throw new BankError(400, changed);
    },
    perform: (button) => {
      const done = button === 'confirm' || button === 'realization' ? 'confirmed' : 'signed';
      const items = idsOf(subject.orders());
      const isLate = manners.bookingDelay > 0;
      const putBack = isLate && manners.showsProcessing ? showProcessing(world, subject.orders()) : undefined;
      const run = () => {
        putBack?.();
        // The day of a transfer may have come before the bank got to it.
        const isDone = isOffered() && carryOut(core, world, subject.orders(), action, button);
        state.record({
          profile: world.profile.key,
          kind: subject.kind,
          action: isDone ? done : 'rejected',
          subject: subject.id,
          data: { action, button },
        });
        return isDone;
      };
      const status = bookings.accept({ items, run });
      // Only the answer to a signature has room for a verdict.
      if (!status && done === 'confirmed') throw new BankError(400, refused);
      return { status };
    },
  });
}
