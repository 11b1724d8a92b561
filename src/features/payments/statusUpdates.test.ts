import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { prove } from '../../../test/faults.ts';
import { type Entries, fillIn } from '../../../test/orders.tsx';
import { openPayersWorld, type World } from '../../../test/world.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { SigningBloc, type SigningButton } from '../signing/signingBloc.ts';
import { phoneTopUp } from '../topUps/phoneTopUp.tsx';
import { domesticTransfer } from '../transfers/domestic/domesticTransfer.tsx';
import type { ItemStatus } from './itemStatus.ts';
import type { PaymentKind } from './paymentKind.ts';
import { resultTexts } from './resultTexts.ts';

let world: World;
beforeAll(async () => {
  world = await openPayersWorld();
  await world.openProfile('company');
  await accountBloc().load();
});
beforeEach(() => {
  world.bank.manners.bookingDelay = Infinity;
});
afterAll(() => world.close());

const transferOf = (sum: string): Entries => ({
  'NAZWA ODBIORCY': 'Marek Zieliński',
  'NUMER RACHUNKU': '36199000010000000024174417',
  KWOTA: sum,
});

const checkRews = () => blocProvider.get(RewsService).checkRews();

/** Orders something that the bank books late, and follows what the customer reads of it. */
async function order(kind: PaymentKind, entries: Entries, button: SigningButton) {
  const prepared = await fillIn(kind, entries);
  const signing = new SigningBloc(prepared.subject);
  await signing.press(button);
  await prove(signing, world.bank.customer.pin);
  const statuses: (ItemStatus | null)[] = [];
  const subscription = prepared.statusUpdates!.subscribe((now) => statuses.push(now));
  await expect.poll(() => statuses.length).toBe(1);
  return {
    statuses,
    read: () => resultTexts(kind.texts, { action: 'create', button, statuses }),
    leave: () => subscription.unsubscribe(),
  };
}

it.each<[string, PaymentKind, Entries, string]>([
  ['small sum', domesticTransfer, transferOf('20'), 'Przelew czeka na przekazanie do realizacji.'],
  ['large sum', domesticTransfer, transferOf('6000'), 'Przelew czeka jeszcze na podpis innej osoby.'],
  [
    'top-up',
    phoneTopUp,
    { 'NUMER TELEFONU': '555100312', 'KWOTA DOŁADOWANIA': '5' },
    'Doładowanie czeka na przekazanie do realizacji.',
  ],
])(
  'who only signs a %s reads what is missing, also where the bank books it late',
  async (_, kind, values, text) => {
    const { statuses, read, leave } = await order(kind, values, 'sign');
    expect(read().mark).toBe('waiting');
    expect([-4, 102]).toContain(statuses[0]?.status);
    world.bank.book();
    await checkRews();
    await expect.poll(() => read().notes).toEqual([text]);
    expect(world.bank.carriedOut().paid).toEqual([]);
    leave();
  },
);

it('hears of a late refusal, also where the bank cannot be asked at that moment', async () => {
  const { read, leave } = await order(domesticTransfer, transferOf('21'), 'signAndRealization');
  expect(read().title).toBe('Przelew został wysłany');
  world.bank.manners.refusal = 'Brak środków.';
  world.bank.book();
  world.bank.fail({ kind: 'error', status: 500, path: 'orders/*/extended' });
  world.bank.requests.length = 0;
  await checkRews();
  const asked = () => world.bank.requests.filter(({ path }) => path.endsWith('/extended')).length;
  await expect.poll(asked).toBe(1);
  await checkRews();
  await expect
    .poll(read)
    .toMatchObject({ title: 'Operacja nie zostanie wykonana', notes: ['Brak środków.'] });
  // The bank announces at once that orders, packages and top-ups have changed.
  expect(asked()).toBe(2);
  world.bank.manners.refusal = null;
  leave();
});
