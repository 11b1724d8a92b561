import type { AuthorizationRequest, Button } from './authorizations.ts';
import { BankError, type Core } from './core.ts';
import { inState, isIn } from './data/orderStates.ts';
import { type Order, signers } from './data/orders.ts';
import type { World } from './data/world.ts';
import { soundOrders } from './packages.ts';
import { execute } from './payments.ts';
import { setSignature, signaturesMissing, signaturesNeeded } from './signatures.ts';

/** What is signed: an order, or the orders of a package as they are at that moment. */
export interface Subject {
  type: number;
  kind: string;
  id: number;
  orders: () => Order[];
  /** What the customer may do with it at that moment. */
  actions: () => string[];
}

type Offered = Pick<AuthorizationRequest, 'buttons' | 'refused' | 'needs'>;

/** The steps that change what is already on file, and the button that leads to each. */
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
const refused = 'Bank odrzucił tę operację. Powód jest w jej szczegółach.';

/** What the customer saw may have changed since: a colleague signs, too. */
export function buttonFor({ actions }: Subject, action: unknown): Button {
  const button = buttonOf[String(action)];
  if (!button || !actions().includes(String(action))) throw new BankError(400, changed);
  return button;
}

/** How a new order can go on. */
export function offeredFor(world: World, order: Order): Offered {
  if (signaturesMissing(world, [order]) > 1)
    return { buttons: ['sign'], refused: { signAndRealization: secondSignature } };
  return { buttons: world.profile.corporate ? ['signAndRealization', 'sign'] : ['signAndRealization'] };
}

/** True when the bank did as it was told. */
function carryOut(core: Core, world: World, orders: Order[], action: string, button: Button): boolean {
  const waiting = orders.filter((order) => !isIn(order, 'rejected'));
  const sign = (signed: Order[], isSigned: boolean): boolean => {
    setSignature(world, signed, signers.customer, { isSigned, needed: signaturesNeeded(world, orders) });
    return true;
  };
  if (action === 'revertSign') return sign(waiting, false);
  world.touch('orders', 'ordersPackages', 'mobileRecharges');
  if (action === 'delete') {
    for (const { orderId } of orders) world.orders.change(orderId, inState('deleted'));
    return true;
  }
  if (action === 'unpack') {
    for (const { orderId } of orders) world.orders.change(orderId, { packageId: null, clientSign: 0 });
    for (const { orderId } of waiting) world.orders.change(orderId, inState('new'));
    return true;
  }
  const sound = soundOrders(world, orders);
  if (button === 'sign') return sign(sound, true);
  if (button === 'signAndRealization')
    for (const { orderId, clientSign } of sound)
      world.orders.change(orderId, { clientSign: clientSign | signers.customer });
  return sound.map(({ orderId }) => execute(core, world, orderId)).some(Boolean);
}

/** Asks the customer for his signature, and does what he signed. */
export function authorizeOrders(
  core: Core,
  world: World,
  subject: Subject,
  action: string,
  offered: Offered,
) {
  const { state, authorizations } = core;
  return authorizations.open({
    type: subject.type,
    profile: world.profile.key,
    item: subject.id,
    action,
    ...offered,
    perform: (button) => {
      if (action !== 'create' && !subject.actions().includes(action)) throw new BankError(400, changed);
      const status = carryOut(core, world, subject.orders(), action, button);
      const done = button === 'confirm' || button === 'realization' ? 'confirmed' : 'signed';
      state.record({
        profile: world.profile.key,
        kind: subject.kind,
        action: status ? done : 'rejected',
        subject: subject.id,
        data: { action, button },
      });
      // Only the answer to a signature has room for a verdict.
      if (!status && done === 'confirmed') throw new BankError(400, refused);
      return { status };
    },
  });
}
