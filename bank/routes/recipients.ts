import type { Button } from '../authorizations.ts';
import type { BankApp, Body, Core } from '../core.ts';
import { answer, BankError, bodyOf, worldOf } from '../core.ts';
import { currencyIds } from '../data/accounts.ts';
import { describeForeign, describeTax } from '../data/codes.ts';
import { bankNameOf, isNrb } from '../data/numbers.ts';
import { type Recipient, rechargeRecipient } from '../data/recipients.ts';
import type { World } from '../data/world.ts';
import { money } from '../json.ts';
import { accountOf, phoneOf } from '../payments.ts';
import { listAnswer } from '../query.ts';

const types = { templates: 2, 'mobile-recharge-recipients': 5 };

type Kind = keyof typeof types;

const text = (value: unknown): string => (typeof value === 'string' ? value.trim() : '');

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

/** Saved recipients, of transfers and of phone top-ups: each is created, signed and taken away in the same way. */
export function recipientRoutes(app: BankApp, core: Core): void {
  const { state, authorizations, bookings } = core;

  const open = (
    world: World,
    kind: Kind,
    id: number,
    [action, button]: [string, Button],
    perform: () => void,
  ) =>
    authorizations.open({
      type: types[kind],
      profile: world.profile.key,
      action,
      buttons: [button],
      perform: () =>
        bookings.change(() => {
          perform();
          world.touch('templates');
          state.record({
            profile: world.profile.key,
            kind,
            action: button === 'confirm' ? 'confirmed' : 'signed',
            subject: id,
            data: { action },
          });
        }),
    });

  const created = (world: World, kind: Kind, body: Body, make: (id: number) => () => void) => {
    const id = state.nextId();
    const perform = make(id);
    state.record({ profile: world.profile.key, kind, action: 'ordered', subject: id, data: body });
    const authorization = open(world, kind, id, ['create', 'signAndConfirm'], perform);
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
      const authorization = open(world, kind, id, ['delete', 'confirm'], () => table(world).remove(id));
      return answer({ id, authorization });
    });
  };

  app.get('/restapi/templates', (c) =>
    listAnswer('templates', listed(worldOf(core, c).recipients.all()), c.var.record.query),
  );

  app.post('/restapi/templates', (c) => {
    const world = worldOf(core, c);
    const body = bodyOf(c);
    return created(world, 'templates', body, (id) => {
      const recipient = recipientOf(world, id, body);
      return () => world.recipients.put(recipient);
    });
  });

  removal('templates', (world) => world.recipients);

  app.get('/restapi/mobile-recharge-recipients', (c) =>
    listAnswer('templates', worldOf(core, c).rechargeRecipients.all(), c.var.record.query),
  );

  app.post('/restapi/mobile-recharge-recipients', (c) => {
    const world = worldOf(core, c);
    const body = bodyOf(c);
    return created(world, 'mobile-recharge-recipients', body, (id) => {
      const { accountId } = accountOf(world, body.accountId);
      const phone = phoneOf(body.phoneNumber);
      const operator = Number(body.mobileRechargeOperatorId);
      const name = text(body.recipientName) || phone;
      const recipient = rechargeRecipient(id, name, phone, accountId, Number(body.amount ?? 0), operator);
      return () => world.rechargeRecipients.put(recipient);
    });
  });

  removal('mobile-recharge-recipients', (world) => world.rechargeRecipients);
}
