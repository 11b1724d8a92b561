import type { BankApp, Core } from '../core.ts';
import { answer, BankError, bodyOf, worldOf } from '../core.ts';
import { momentOf, today } from '../data/days.ts';
import { regulations } from '../data/dictionaries.ts';
import { findOperator, operators, sells } from '../data/operators.ts';
import { isIn, withEnding } from '../data/orderStates.ts';
import { type Order, orderRecord, orderTypes, type Signer, signers } from '../data/orders.ts';
import { signerNames } from '../data/people.ts';
import type { World } from '../data/world.ts';
import { asTold } from '../manners.ts';
import { authorizeOrders, buttonFor, offeredFor, type Subject } from '../orderSigning.ts';
import { accountOf, phoneOf } from '../payments.ts';
import { listAnswer } from '../query.ts';
import { orderActions } from '../signatures.ts';

const authorizationType = 3;

/** What nobody has signed yet can still be thrown away. */
const topUpActions = (world: World, order: Order): string[] => [
  ...orderActions(world, order),
  ...(isIn(order, 'new') ? ['delete'] : []),
];

const namesOf = (clientSign: number): string =>
  Object.entries(signers)
    .flatMap(([name, one]) => (clientSign & one ? signerNames[name as Signer] : []))
    .join(', ');

/** Behind each top-up stands an order, which is signed and paid like any other. */
const answerOf = (world: World, order: Order) => ({
  mobileRechargeId: order.orderId,
  phoneNumber: order.rechargeNumber,
  accountId: order.accountId,
  clientId: world.profile.clientId,
  amount: order.amount,
  creationDate: order.creationDate,
  sendDate: order.realizationDate,
  mobileRechargeOperatorId: order.rechargeOperatorId,
  mobileRechargeForeignId: isIn(order, 'done') ? order.orderId : 0,
  signedClients: namesOf(order.clientSign),
  orderStatusId: order.orderStatusId,
  rejectionReason: order.rejectionReason,
  orderId: order.orderId,
  operatorName: order.recipientName,
  status: withEnding(order.status, 'e'),
  nrb: order.senderNrb,
  clientSign: order.clientSign,
  accountOwner: order.payerName,
  attachedFiles: order.attachedFiles,
  sufficientAgreed: order.sufficientAgreed,
  mobileActions: topUpActions(world, order).join(','),
});

const subjectOf = (world: World, id: number): Subject => ({
  type: authorizationType,
  kind: 'mobile-recharges',
  id,
  orders: () => [world.orders.get(id)!],
  actions: () => topUpActions(world, world.orders.get(id)!),
});

/** Reads a new top-up as the application sends it. */
function newTopUp(core: Core, world: World, body: Record<string, unknown>): Order {
  const operator = findOperator(body.mobileRechargeOperatorId);
  const amount = Number(body.amount);
  if (!operator || !sells(operator, amount))
    throw new BankError(400, 'Operator nie sprzedaje doładowań na tę kwotę.');
  const agreed = Array.isArray(body.agreedFileIds) ? body.agreedFileIds : [];
  const terms = regulations('12').map((one) => ({ ...one, agreed: agreed.includes(one.id) }));
  if (terms.some((one) => one.required && !one.agreed))
    throw new BankError(400, 'Zaakceptuj regulamin doładowań.');
  const order = orderRecord({
    orderId: core.state.nextId(),
    orderType: orderTypes.recharge,
    account: accountOf(world, body.accountId),
    other: { name: operator.name },
    amount,
    title: `Doładowanie telefonu ${phoneOf(body.phoneNumber).replace(/(...)(...)/, '$1 $2 ')}`,
    created: today(),
    paid: today(),
    state: 'hiddenNew',
  });
  return world.orders.put({ ...order, creationDate: momentOf(new Date()), attachedFiles: terms });
}

export function topUpRoutes(app: BankApp, core: Core): void {
  app.get('/restapi/mobile-recharges', (c) => {
    const world = worldOf(core, c);
    const topUps = world.orders
      .all()
      .filter(({ orderType, orderStatusId }) => orderType === orderTypes.recharge && orderStatusId > 0)
      .sort((first, second) => second.creationDate.localeCompare(first.creationDate));
    const rows = topUps.map((order) => asTold(core.manners, answerOf(world, order)));
    const ignoredField = core.manners.ignoresTopUpIds && 'mobileRechargeId';
    return listAnswer('mobileRecharges', rows, c.var.record.query, { ignoredField });
  });

  app.get('/restapi/mobile-recharges/operators', () =>
    answer({ count: operators.length, summary: [], mobileOperators: operators }),
  );

  app.post('/restapi/mobile-recharges', (c) => {
    const world = worldOf(core, c);
    const body = bodyOf(c);
    const order = newTopUp(core, world, body);
    const { orderId: id } = order;
    const { key: profile } = world.profile;
    core.state.record({ profile, kind: 'mobile-recharges', action: 'ordered', subject: id, data: body });
    const offered = offeredFor(world, order);
    const authorization = authorizeOrders(core, world, subjectOf(world, id), 'create', offered);
    return answer({ authorization, id, psdEnabled: false, psd: null, psdDate: null, psdErrors: null });
  });

  app.post('/restapi/mobile-recharges/:id/prepare', (c) => {
    const world = worldOf(core, c);
    const order = world.orders.get(c.req.param('id'));
    if (order?.orderType !== orderTypes.recharge) throw new BankError(404, 'Nie znaleziono doładowania.');
    const subject = subjectOf(world, order.orderId);
    const action = String(bodyOf(c).action);
    const buttons = [buttonFor(core, subject, action)];
    return answer({
      id: subject.id,
      authorization: authorizeOrders(core, world, subject, action, { buttons }),
    });
  });
}
