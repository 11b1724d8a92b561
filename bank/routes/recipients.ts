import type { Button } from '../authorizations.ts';
import type { BankApp, Body, Core } from '../core.ts';
import { answer, BankError, bodyOf, worldOf } from '../core.ts';
import { currencyIds } from '../data/accounts.ts';
import { describeForeign, describeTax } from '../data/codes.ts';
import { momentOf, today } from '../data/days.ts';
import { bankNameOf, isNrb } from '../data/numbers.ts';
import { inState } from '../data/orderStates.ts';
import { orderRecord, orderTypes } from '../data/orders.ts';
import { operators, type Recipient, rechargeRecipient } from '../data/recipients.ts';
import type { World } from '../data/world.ts';
import { money } from '../json.ts';
import { accountOf, execute } from '../payments.ts';
import { listAnswer } from '../query.ts';

const types = { templates: 2, 'mobile-recharges': 3, 'mobile-recharge-recipients': 5 };

type Kind = keyof typeof types;

const text = (value: unknown): string => (typeof value === 'string' ? value.trim() : '');

/** Phone numbers are kept as nine digits. */
function phoneOf(value: unknown): string {
  const digits = text(value).replace(/\D/g, '').slice(-9);
  if (digits.length !== 9) throw new BankError(400, 'Podaj poprawny numer telefonu.');
  return digits;
}

function recipientOf(world: World, id: number, body: Body): Recipient {
  // The customer may leave open who pays.
  const account = body.accountId == null ? null : accountOf(world, body.accountId);
  const nrb = text(body.recipientNrb).replaceAll(' ', '');
  const name = text(body.recipientName ?? body.recipient1);
  if (!isNrb(nrb)) throw new BankError(400, 'Numer rachunku odbiorcy jest nieprawidłowy.');
  const { orderStatusId, kirId, ...given } = body;
  const periods = ['usPeriod1', 'usPeriod2', 'usPeriod3'].filter((key) => given[key] != null);
  const amount = money(Number(body.amount ?? 0));
  const currencyId = Number(body.currencyId ?? currencyIds.PLN);
  return {
    ...given,
    ...Object.fromEntries(periods.map((key) => [key, String(given[key])])),
    ...(typeof given.splitPaymentVatAmount === 'number' && {
      splitPaymentVatAmount: money(given.splitPaymentVatAmount),
    }),
    templateId: id,
    name: text(body.name) || name,
    orderType: Number(body.orderType),
    recipientNrb: nrb,
    title: text(body.title) || text(body.usFormSymbol),
    favorite: body.favorite === true,
    trusted: body.trusted === true,
    accountId: account?.accountId ?? null,
    senderNrb: account?.nrb ?? null,
    amount,
    totalAmount: amount,
    currencyId,
    currency: currencyOf(currencyId),
    recipient: name,
    recipientBank: bankNameOf(nrb),
    recipientName: name,
    recipientAddress: text(body.recipientAddress) || null,
    mobileActions: 'use,delete',
  };
}

const currencyOf = (id: number): string =>
  Object.entries(currencyIds).find(([, currencyId]) => currencyId === id)?.[0] ?? 'PLN';

/** Favourites first, with the codes in words. */
const listed = (recipients: Recipient[]) =>
  [...recipients.filter(({ favorite }) => favorite), ...recipients.filter(({ favorite }) => !favorite)].map(
    (recipient) => ({ ...recipient, ...describeTax(recipient), ...describeForeign(recipient) }),
  );

/** Saved recipients and phone top-ups: each is created, signed and taken away in the same way. */
export function recipientRoutes(app: BankApp, core: Core): void {
  const { state, authorizations } = core;

  const open = (
    world: World,
    kind: Kind,
    id: number,
    [action, button]: [string, Button],
    perform: () => boolean | undefined,
  ) =>
    authorizations.open({
      type: types[kind],
      profile: world.profile.key,
      action,
      buttons: [button],
      perform: () => {
        const status = perform() ?? true;
        state.record({
          profile: world.profile.key,
          kind,
          action: !status ? 'rejected' : button === 'confirm' ? 'confirmed' : 'signed',
          subject: id,
          data: { action },
        });
        return { status };
      },
    });

  const created = (
    world: World,
    kind: Kind,
    body: Body,
    button: Button,
    make: (id: number) => () => boolean | undefined,
  ) => {
    const id = state.nextId();
    const perform = make(id);
    state.record({ profile: world.profile.key, kind, action: 'ordered', subject: id, data: body });
    const authorization = open(world, kind, id, ['create', button], perform);
    return answer({ authorization, id, psdEnabled: false, psd: null, psdDate: null, psdErrors: null });
  };

  const removal = (
    kind: Kind,
    table: (world: World) => { get(id: unknown): unknown; remove(id: unknown): void },
  ): void => {
    app.post(`/restapi/${kind}/:id/prepare`, (c) => {
      const world = worldOf(core, c);
      const id = Number(c.req.param('id'));
      if (bodyOf(c).action !== 'delete' || !table(world).get(id))
        throw new BankError(404, 'Nie znaleziono odbiorcy.');
      const authorization = open(world, kind, id, ['delete', 'confirm'], () => {
        table(world).remove(id);
        world.touch('templates');
        return true;
      });
      return answer({ id, authorization });
    });
  };

  app.get('/restapi/templates', (c) =>
    listAnswer('templates', listed(worldOf(core, c).recipients.all()), c.var.record.query),
  );

  app.post('/restapi/templates', (c) => {
    const world = worldOf(core, c);
    const body = bodyOf(c);
    return created(world, 'templates', body, 'signAndConfirm', (id) => {
      const recipient = recipientOf(world, id, body);
      return () => {
        world.recipients.put(recipient);
        world.touch('templates');
        return true;
      };
    });
  });

  removal('templates', (world) => world.recipients);

  app.get('/restapi/mobile-recharge-recipients', (c) =>
    listAnswer('templates', worldOf(core, c).rechargeRecipients.all(), c.var.record.query),
  );

  app.post('/restapi/mobile-recharge-recipients', (c) => {
    const world = worldOf(core, c);
    const body = bodyOf(c);
    return created(world, 'mobile-recharge-recipients', body, 'signAndConfirm', (id) => {
      const { accountId } = accountOf(world, body.accountId);
      const phone = phoneOf(body.phoneNumber);
      const operator = Number(body.mobileRechargeOperatorId);
      const name = text(body.recipientName) || phone;
      const recipient = rechargeRecipient(id, name, phone, accountId, Number(body.amount ?? 0), operator);
      return () => {
        world.rechargeRecipients.put(recipient);
        world.touch('templates');
        return true;
      };
    });
  });

  removal('mobile-recharge-recipients', (world) => world.rechargeRecipients);

  app.get('/restapi/mobile-recharges', (c) =>
    listAnswer('mobileRecharges', worldOf(core, c).recharges.all().reverse(), c.var.record.query),
  );

  app.get('/restapi/mobile-recharges/operators', () =>
    answer({ count: operators.length, summary: [], mobileOperators: operators }),
  );

  app.post('/restapi/mobile-recharges', (c) => {
    const world = worldOf(core, c);
    const body = bodyOf(c);
    return created(world, 'mobile-recharges', body, 'signAndRealization', (id) => {
      const account = accountOf(world, body.accountId);
      const phoneNumber = phoneOf(body.phoneNumber);
      const operator = operators.find(
        (one) => one.mobileRechargeOperatorId === body.mobileRechargeOperatorId,
      );
      const amount = Number(body.amount);
      if (!operator || !(amount > 0)) throw new BankError(400, 'Wybierz operatora i kwotę doładowania.');
      world.orders.put(
        orderRecord({
          orderId: id,
          orderType: orderTypes.recharge,
          account,
          other: { name: operator.name },
          amount,
          title: `Doładowanie telefonu ${phoneNumber}`,
          created: today(),
          paid: today(),
          state: 'hidden',
        }),
      );
      return () => {
        const done = execute(core, world, id);
        const { orderStatusId, status } = inState(done ? 'done' : 'rejected');
        world.recharges.put({
          mobileRechargeId: id,
          phoneNumber,
          accountId: account.accountId,
          clientId: world.profile.clientId,
          amount: money(amount),
          creationDate: momentOf(new Date()),
          sendDate: done ? momentOf(new Date()) : null,
          mobileRechargeOperatorId: operator.mobileRechargeOperatorId,
          mobileRechargeForeignId: done ? id : 0,
          orderStatusId,
          orderId: id,
          operatorName: operator.name,
          status,
          nrb: account.nrb,
          accountOwner: world.profile.name,
          attachedFiles: [],
          mobileActions: 'copy',
        });
        world.touch('mobileRecharges');
        return done;
      };
    });
  });
}
