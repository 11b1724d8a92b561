import type { Button } from '../authorizations.ts';
import type { BankApp, Body, Core } from '../core.ts';
import { answer, BankError, bodyOf, worldOf } from '../core.ts';
import { today } from '../data/days.ts';
import { amountText } from '../data/numbers.ts';
import { inState, type Order, orderTypes, packageRecords } from '../data/orders.ts';
import { standingHistory, standingRecords } from '../data/standing.ts';
import type { World } from '../data/world.ts';
import { money } from '../json.ts';
import { execute, newOrder } from '../payments.ts';
import { listAnswer } from '../query.ts';
import { pdfAnswer } from './documents.ts';

const types = { order: 1, package: 4 };

/** The steps that change an order already on file, and how far each button carries it. */
const actions: Record<string, Button[]> = {
  sign: ['sign'],
  signAndRealization: ['signAndRealization'],
  realization: ['realization'],
  revertSign: ['confirm'],
  delete: ['confirm'],
  unpack: ['confirm'],
};

/** True when the bank did as it was told. */
function carryOut(core: Core, world: World, orders: Order[], action: string, button: Button): boolean {
  const change = (values: Partial<Order>): boolean => {
    for (const { orderId } of orders) world.orders.change(orderId, values);
    world.touch('orders', 'ordersPackages');
    return true;
  };
  if (action === 'revertSign') return change(inState('new'));
  if (action === 'delete') return change(inState('deleted'));
  if (action === 'unpack') return change({ packageId: null });
  if (button === 'sign') return change(inState('signed'));
  return orders.map(({ orderId }) => execute(core, world, orderId)).every(Boolean);
}

export function orderRoutes(app: BankApp, core: Core): void {
  const { state, authorizations } = core;

  const authorize = (
    world: World,
    subject: { type: number; kind: string; id: number; orders: () => Order[] },
    action: string,
    buttons: Button[],
    needs?: 'nothing',
  ) =>
    authorizations.open({
      type: subject.type,
      profile: world.profile.key,
      action,
      buttons,
      needs,
      perform: (button) => {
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

  app.get('/restapi/orders', (c) => {
    const visible = worldOf(core, c)
      .orders.all()
      .filter(({ orderStatusId }) => orderStatusId > 0);
    return listAnswer('orders', visible, c.var.record.query, { countAsNumber: true });
  });

  app.get('/restapi/orders/:orderId/extended', (c) => {
    const world = worldOf(core, c);
    const order = world.orders.get(c.req.param('orderId'));
    if (!order) throw new BankError(404, 'Nie znaleziono zlecenia.');
    const recharge = world.recharges.all().find(({ orderId }) => orderId === order.orderId);
    return answer({
      ...order,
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
    const own = orderType === orderTypes.own;
    const buttons: Button[] = world.profile.corporate
      ? ['signAndRealization', 'sign']
      : ['signAndRealization'];
    const subject = { type: types.order, kind: 'orders', id: orderId, orders: () => [order] };
    return answer({
      authorization: authorize(world, subject, 'create', buttons, own ? 'nothing' : undefined),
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
    const buttons = actions[action];
    if (!order || !buttons) throw new BankError(404, 'Nie znaleziono zlecenia.');
    if (!order.mobileActions.split(',').includes(action))
      throw new BankError(400, 'Nie można wykonać tej akcji na zleceniu.');
    const subject = { type: types.order, kind: 'orders', id: order.orderId, orders: () => [order] };
    return answer({ id: order.orderId, authorization: authorize(world, subject, action, buttons) });
  });

  app.get('/restapi/orders-packages', (c) => {
    const packages = packageRecords(worldOf(core, c).orders.all(), today());
    return listAnswer('ordersPackages', packages, c.var.record.query);
  });

  app.post('/restapi/orders-packages/:packageId/prepare', (c) => {
    const world = worldOf(core, c);
    const id = Number(c.req.param('packageId'));
    const action = String(bodyOf(c).action);
    const orders = world.orders.all().filter(({ packageId }) => packageId === id);
    const buttons = actions[action];
    if (orders.length === 0 || !buttons) throw new BankError(404, 'Nie znaleziono paczki.');
    const subject = { type: types.package, kind: 'ordersPackages', id, orders: () => orders };
    return answer({
      authorization: authorize(world, subject, action, buttons),
      id,
      correctCount: orders.length,
      correctAmount: money(orders.reduce((sum, { amount }) => sum + amount.value, 0)),
      correct: orders.map(({ orderId }) => orderId),
      incorrectCount: 0,
      incorrectAmount: money(0),
      incorrect: {},
      signStepsLeft: 1,
      allowAction: true,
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
