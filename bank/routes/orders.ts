import type { BankApp, Body, Core } from '../core.ts';
import { answer, BankError, bodyOf, worldOf } from '../core.ts';
import { describeForeign, describeTax } from '../data/codes.ts';
import { today } from '../data/days.ts';
import { amountText } from '../data/numbers.ts';
import { isIn } from '../data/orderStates.ts';
import { type Order, orderTypes } from '../data/orders.ts';
import { standingOrderHistory, standingOrderRecords } from '../data/standingOrders.ts';
import type { World } from '../data/world.ts';
import { money } from '../json.ts';
import { asTold } from '../manners.ts';
import { authorizeOrders, buttonFor, offeredFor, type Subject } from '../orderSigning.ts';
import { faultsFor, ordersIn, packageActions, packageRecords } from '../packages.ts';
import { newOrder } from '../payments.ts';
import { listAnswer } from '../query.ts';
import { orderActions, signaturesMissing, sumOf } from '../signatures.ts';
import { pdfAnswer } from './documents.ts';

const types = { order: 1, package: 4 };

/** As long as a top-up is not carried out, it stands among the top-ups alone. */
const isOpenTopUp = (order: Order): boolean =>
  order.orderType === orderTypes.recharge && !isIn(order, 'done');

const answerOf = (world: World, order: Order): object =>
  asTold(world.manners, {
    ...order,
    ...(order.orderType === orderTypes.tax && describeTax(order)),
    ...(order.orderType === orderTypes.foreign && describeForeign(order)),
    mobileActions: orderActions(world, order).join(','),
  });

const orderSubject = (world: World, id: number): Subject => ({
  type: types.order,
  kind: 'orders',
  id,
  orders: () => [world.orders.get(id)!],
  actions: () => orderActions(world, world.orders.get(id)!),
});

export function orderRoutes(app: BankApp, core: Core): void {
  const { state } = core;

  app.get('/restapi/orders', (c) => {
    const world = worldOf(core, c);
    const visible = world.orders.all().filter((order) => order.orderStatusId > 0 && !isOpenTopUp(order));
    const rows = visible.map((order) => answerOf(world, order));
    return listAnswer('orders', rows, c.var.record.query, { countAsNumber: true });
  });

  app.get('/restapi/orders/:orderId/extended', (c) => {
    const world = worldOf(core, c);
    const order = world.orders.get(c.req.param('orderId'));
    if (!order) throw new BankError(404, 'Nie znaleziono zlecenia.');
    return answer({ recharge: false, ...answerOf(world, order) });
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
    const offered = { ...offeredFor(world, order), needs } as const;
    return answer({
      authorization: authorizeOrders(core, world, orderSubject(world, orderId), 'create', offered),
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
    const buttons = [buttonFor(core, subject, action)];
    return answer({
      id: order.orderId,
      authorization: authorizeOrders(core, world, subject, action, { buttons }),
    });
  });

  app.get('/restapi/orders-packages', (c) => {
    const rows = packageRecords(worldOf(core, c)).map((record) => asTold(core.manners, record));
    return listAnswer('ordersPackages', rows, c.var.record.query);
  });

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
    const button = buttonFor(core, subject, action);
    const faults = faultsFor(action, world, orders);
    const correct = orders.filter(({ orderId }) => !faults.has(orderId));
    const incorrect = orders.filter(({ orderId }) => faults.has(orderId));
    const allowAction = correct.length > 0;
    const check = {
      authorization: authorizeOrders(core, world, subject, action, { buttons: allowAction ? [button] : [] }),
      id,
      correctCount: correct.length,
      correctAmount: money(sumOf(correct)),
      correct: correct.map(({ orderId }) => orderId),
      incorrectCount: incorrect.length,
      incorrectAmount: money(sumOf(incorrect)),
      incorrect: Object.fromEntries(faults),
      signStepsLeft: signaturesMissing(world, orders),
      allowAction,
    };
    return answer(asTold(core.manners, check));
  });

  app.get('/restapi/orders-standings', (c) => {
    const { profile } = worldOf(core, c);
    const records = standingOrderRecords(profile, state.data.founded, today());
    return listAnswer('ordersStandings', records, c.var.record.query);
  });

  app.get('/restapi/orders-standings-history/:id', (c) => {
    const records = standingOrderHistory(Number(c.req.param('id')), worldOf(core, c).latestHistory());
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
