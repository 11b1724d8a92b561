import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import {
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateNoContent,
} from '../../core/lists/pageState.ts';
import { orderTypes } from '../../models/orders.ts';
import type { Recipient } from '../../models/recipients.ts';
import { PaymentRecipientBloc } from './paymentRecipientBloc.ts';

let world: World;
let recipients: PaymentRecipientBloc;
beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());
beforeEach(() => {
  recipients = new PaymentRecipientBloc();
});
afterEach(() => recipients.dispose());

type Settled = abstract new (...args: never[]) => PageState<Recipient>;
const settles = (state: Settled) => expect.poll(() => recipients.currentState).toBeInstanceOf(state);
const names = () => recipients.currentState?.list.items.map(({ name }) => name);

it('shows all kinds as one list, phones last, and finds a name by any part of it', async () => {
  await recipients.loadNextPageIfAllowed();
  await settles(PageStateContent);
  expect(names()).toEqual([
    'Pani Halina',
    'Mama',
    'Agnieszka',
    'Michał',
    'Szkoła językowa',
    'Podatek PIT-37',
    'Lucia, Bolonia',
    'Mój telefon',
    'Telefon mamy',
  ]);

  recipients.searchControl.setValue('MAM');
  expect(names()).toEqual(['Mama', 'Telefon mamy']);
  recipients.showOnly([orderTypes.phone]);
  expect(names()).toEqual(['Telefon mamy']);
  recipients.searchControl.setValue('halina');
  await settles(PageStateNoContent);
  recipients.searchControl.setValue('');
  expect(names()).toEqual(['Mój telefon', 'Telefon mamy']);
});

it('never takes a failure for an empty list, and goes on with what came', async () => {
  world.bank.fail({ kind: 'error', status: 500, path: 'mobile-recharge-recipients' });
  await recipients.loadNextPageIfAllowed();
  await settles(PageStateContent);
  expect(names()).toContain('Mama');
  expect(recipients.isIncomplete).toBe(true);
  recipients.showOnly([orderTypes.phone]);
  await settles(PageStateError);

  await recipients.loadNextPage();
  await settles(PageStateContent);
  expect(names()).toEqual(['Mój telefon', 'Telefon mamy']);
  expect(recipients.isIncomplete).toBe(false);
});
