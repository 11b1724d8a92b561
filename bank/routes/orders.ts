import type { AuthorizationRequest, Button } from '../authorizations.ts';
import type { BankApp, Body, Core } from '../core.ts';
import { answer, BankError, bodyOf, worldOf } from '../core.ts';
import { describeForeign, describeTax } from '../data/codes.ts';
import { today } from '../data/days.ts';
import { amountText } from '../data/numbers.ts';
import { inState, isIn } from '../data/orderStates.ts';
import { type Order, orderTypes, signers } from '../data/orders.ts';
import { standingHistory, standingRecords } from '../data/standing.ts';
import type { World } from '../data/world.ts';
import { money } from '../json.ts';
import { faultsOf, ordersIn, packageActions, packageRecords, soundOrders } from '../packages.ts';
import { execute, newOrder } from '../payments.ts';
import { listAnswer } from '../query.ts';
import { orderActions, setSignature, signaturesMissing, signaturesNeeded, sumOf } from '../signatures.ts';
import { pdfAnswer } from './documents.ts';

const types = { order: 1, package: 4 };

/** The steps that change what is already on file, and the button that leads to each. */
const buttonOf: Record<string, Button> = {
  sign: 'sign',
  signAndRealization: 'signAndRealization',
  realization: 'realization',
  revertSign: 'confirm',
  unpack: 'confirm',
};

const secondSignature = 'Przelew musi podpisać jeszcze druga osoba. Wybierz samo podpisanie.';
const changed = 'W międzyczasie zmienił się stan tej operacji. Sprawdź ją na liście.';

type Offered = Pick<AuthorizationRequest, 'buttons' | 'refused' | 'needs'>;

/** What is signed: an order, or the orders of a package as they are at that moment. */
interface Subject {
  type: number;
  kind: string;
  id: number;
  orders: () => Order[];
  /** What the customer may do with it at that moment. */
  actions: () => string[];
}

const answerOf = (world: World, order: Order): object => ({
  ...order,
  ...(order.orderType === orderTypes.tax && describeTax(order)),
  ...(order.orderType === orderTypes.foreign && describeForeign(order)),
  mobileActions: orderActions(world, order).join(','),
});

/** True when the bank did as it was told. */
function carryOut(core: Core, world: World, orders: Order[], action: string, button: Button): boolean {
  const waiting = orders.filter((order) => !isIn(order, 'rejected'));
  const sign = (signed: Order[], isSigned: boolean): boolean => {
    setSignature(world, signed, signers.customer, { isSigned, needed: signaturesNeeded(world, orders) });
    return true;
  };
  if (action === 'revertSign') return sign(waiting, false);
  world.touch('orders', 'ordersPackages');
  if (action === 'unpack') {
    for (const { orderId } of orders) world.orders.change(orderId, { packageId: null, clientSign: 0 });
    for (const { orderId } of waiting) world.orders.change(orderId, inState('new'));
    return true;
  }
  const sound = soundOrders(world, orders);
  if (button === 'sign') return sign(sound, true);
  return sound.map(({ orderId }) => execute(core, world, orderId)).some(Boolean);
}

export function orderRoutes(app: BankApp, core: Core): void {
  const { state, authorizations } = core;

  const authorize = (world: World, subject: Subject, action: string, offered: Offered) =>
    authorizations.open({
      type: subject.type,
      profile: world.profile.key,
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
        return { status };
      },
    });

  const orderSubject = (world: World, id: number): Subject => ({
    type: types.order,
    kind: 'orders',
    id,
    orders: () => [world.orders.get(id)!],
    actions: () => orderActions(world, world.orders.get(id)!),
  });

  /** What the customer saw may have changed since: a colleague signs, too. */
  function buttonFor({ actions }: Subject, action: unknown): Button {
    const button = buttonOf[String(action)];
    if (!button || !actions().includes(String(action))) throw new BankError(400, changed);
    return button;
  }

  app.get('/restapi/orders', (c) => {
    const world = worldOf(core, c);
    const visible = world.orders.all().filter(({ orderStatusId }) => orderStatusId > 0);
    const rows = visible.map((order) => answerOf(world, order));
    return listAnswer('orders', rows, c.var.record.query, { countAsNumber: true });
  });

  app.get('/restapi/orders/:orderId/extended', (c) => {
    const world = worldOf(core, c);
    const order = world.orders.get(c.req.param('orderId'));
    if (!order) throw new BankError(404, 'Nie znaleziono zlecenia.');
    const recharge = world.recharges.all().find(({ orderId }) => orderId === order.orderId);
    return answer({
      ...answerOf(world, order),
      recharge: recharge !== undefined,
      rechargeNumber: recharge?.phoneNumber ?? null,
      rechargeAmount: recharge?.amount ?? null,
      rechargeOperatorId: recharge?.mobileRechargeOperatorId ?? null,
    });
  });

  app.post('/restapi/orders', (c) => {
    const world = worldOf(core, c);
    const body: Body = bodyOf(c);
    const order = newOrder(core, world, body);
    const { orderId, orderType } = order;
    state.record({
      profile: world.profile.key,
      kind: 'orders',
      action: 'ordered',
      subject: orderId,
      data: body,
    });
    // Money that stays with its owner needs no signature.
    const needs = orderType === orderTypes.own ? 'nothing' : undefined;
    const offered: Offered = { buttons: ['signAndRealization'], needs };
    if (world.profile.corporate) offered.buttons.push('sign');
    if (signaturesMissing(world, [order]) > 1)
      Object.assign(offered, { buttons: ['sign'], refused: { signAndRealization: secondSignature } });
    return answer({
      authorization: authorize(world, orderSubject(world, orderId), 'create', offered),
      id: orderId,
      psdEnabled: order.psdEnabled,
      psd: order.psd,
      psdDate: order.psdDate,
      psdErrors: null,
    });
  });

  app.post('/restapi/orders/:orderId/prepare', (c) => {
    const world = worldOf(core, c);
    const action = String(bodyOf(c).action);
    const order = world.orders.get(c.req.param('orderId'));
    if (!order) throw new BankError(404, 'Nie znaleziono zlecenia.');
    const subject = orderSubject(world, order.orderId);
    const buttons = [buttonFor(subject, action)];
    return answer({ id: order.orderId, authorization: authorize(world, subject, action, { buttons }) });
  });

  app.get('/restapi/orders-packages', (c) =>
    listAnswer('ordersPackages', packageRecords(worldOf(core, c)), c.var.record.query),
  );

  app.post('/restapi/orders-packages/:packageId/prepare', (c) => {
    const world = worldOf(core, c);
    const id = Number(c.req.param('packageId'));
    const action = String(bodyOf(c).action);
    const subject: Subject = {
      type: types.package,
      kind: 'ordersPackages',
      id,
      orders: () => ordersIn(world, id),
      actions: () => packageActions(world, ordersIn(world, id)),
    };
    const orders = subject.orders();
    if (orders.length === 0) throw new BankError(404, 'Nie znaleziono paczki.');
    const button = buttonFor(subject, action);
    const faults = button === 'confirm' ? new Map<number, string>() : faultsOf(world, orders);
    const correct = orders.filter(({ orderId }) => !faults.has(orderId));
    const incorrect = orders.filter(({ orderId }) => faults.has(orderId));
    const allowAction = correct.length > 0;
    return answer({
      authorization: authorize(world, subject, action, { buttons: allowAction ? [button] : [] }),
      id,
      correctCount: correct.length,
      correctAmount: money(sumOf(correct)),
      correct: correct.map(({ orderId }) => orderId),
      incorrectCount: incorrect.length,
      incorrectAmount: money(sumOf(incorrect)),
      incorrect: Object.fromEntries(faults),
      signStepsLeft: signaturesMissing(world, orders),
      allowAction,
    });
  });

  app.get('/restapi/orders-standings', (c) => {
    const { profile } = worldOf(core, c);
    const records = standingRecords(profile, state.data.founded, today());
    return listAnswer('ordersStandings', records, c.var.record.query);
  });

  app.get('/restapi/orders-standings-history/:id', (c) => {
    const records = standingHistory(Number(c.req.param('id')), worldOf(core, c).latestHistory());
    return listAnswer('ordersStandingsHistory', records, c.var.record.query);
  });

  app.get('/restapi/orders-standings-history/:id/pdf', (c) => {
    const operation = worldOf(core, c).history.get(c.req.param('id'));
    if (!operation) throw new BankError(404, 'Nie znaleziono operacji.');
    return pdfAnswer(core, 'Potwierdzenie zlecenia stałego', [
      ['Data', operation.documentDate],
      ['Odbiorca', operation.beneficiary],
      ['Tytuł', operation.title],
      ['Kwota', amountText(operation.operationAmount.value)],
    ]);
  });
}
