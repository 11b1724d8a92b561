import { afterAll, beforeAll, expect, it } from 'vitest';
import { openPayersWorld, type World } from '../../../test/world.ts';
import type { PaymentInternalTransferRequest } from '../../api/orders.ts';
import type { LoadedState } from '../../core/bloc/loadState.ts';
import { HistoryModel } from '../../models/history.ts';
import { MobileRecharge } from '../../models/mobileRecharges.ts';
import { PaymentOrder } from '../../models/orders.ts';
import { MobileRechargeRecipient, type Recipient, RecipientTemplate } from '../../models/recipients.ts';
import { QrTransferData } from '../qr/qrTransferData.ts';
import { phoneTopUp as phone } from '../topUps/phoneTopUp.tsx';
import { domesticTransfer as domestic } from '../transfers/domestic/domesticTransfer.tsx';
import type { PaymentInternalForm } from '../transfers/domestic/paymentInternalForm.ts';
import { foreignTransfer as foreign } from '../transfers/foreign/foreignTransfer.tsx';
import { ownTransfer as own } from '../transfers/own/ownTransfer.tsx';
import { taxTransfer as tax } from '../transfers/tax/taxTransfer.tsx';
import { PaymentFormBloc } from './paymentFormBloc.ts';
import type { PaymentKind, PaymentSource } from './paymentKind.ts';

const [home, savings, euro] = [20114701, 20114702, 20114703];
const [pln, eur] = [985, 978];

let world: World;
beforeAll(async () => {
  world = await openPayersWorld();
});
afterAll(() => world.close());

/** The fields that all kinds have, by the example of one. */
type Form = PaymentInternalForm;
type Step = (payment: PaymentFormBloc<Form>, form: Form) => unknown;

const type =
  (sum: string): Step =>
  (_, { controls }) =>
    controls.amount.enter(sum);
const payIn =
  (currencyId: number): Step =>
  (_, { controls }) =>
    controls.currencyId.enter(currencyId);
const payFrom =
  (accountId: number): Step =>
  (_, { controls }) =>
    controls.accountId.enter(accountId);
const choose =
  (recipient: Recipient): Step =>
  (payment, form) =>
    payment.applyRecipient(form, recipient);

/** What stands in a form after the customer's steps, and what is then ordered. Sources fill it at the start. */
async function fillIn(kind: PaymentKind, steps: readonly (Step | PaymentSource)[]) {
  const isStep = (step: Step | PaymentSource) => typeof step === 'function';
  const sources = steps.filter((step) => !isStep(step)) as PaymentSource[];
  const payment = new PaymentFormBloc(kind as PaymentKind<Form>, sources);
  await payment.start();
  const { value: form } = payment.currentState as LoadedState<Form>;
  for (const step of steps.filter(isStep) as Step[]) step(payment, form);
  const { amount, currencyId, accountId, title } = form.controls;
  await form.settle();
  const order: unknown = kind.buildRequest(form);
  payment.dispose();
  return {
    entered: `${amount.value} ${currencyId.chosenLabel}`,
    ordered: (order as PaymentInternalTransferRequest).amount,
    accountId: accountId.value,
    title: title?.value,
  };
}

const order = new PaymentOrder({ accountId: euro, currencyId: eur, totalAmount: 120 });
const operation = new HistoryModel({ accountId: savings, amount: -40, discretion: true });
const code = new QrTransferData({ nrb: '', name: '', title: '', amount: 125.5 });
const recipient = (values: Partial<RecipientTemplate>) => new RecipientTemplate(values);
const halina = recipient({ accountId: home, currencyId: pln, totalAmount: 2350, title: 'Czynsz' });
const lucia = recipient({ accountId: euro, currencyId: eur, totalAmount: 120, title: 'Corso' });
const paidInEuro = recipient({ currencyId: eur, totalAmount: 0 });
const anybody = recipient({});
const topUp = new MobileRecharge({ amount: 25 });
const phoneOfMother = new MobileRechargeRecipient({ phoneNumber: '555100999', amount: 0 });

type Case = [name: string, kind: PaymentKind, steps: (Step | PaymentSource)[], entered: string];

it.each<[...Case, ordered: number]>([
  ['another account after it', domestic, [type('125,50'), payFrom(euro)], '125,50 PLN', 29.45],
  ['another account before it', domestic, [payFrom(euro), type('125,50')], '125,50 EUR', 125.5],
  ['a code, and another account', domestic, [code, payFrom(euro)], '125,50 PLN', 29.45],
  ['a copy, and its account again', domestic, [order, payFrom(home), payFrom(euro)], '120,00 EUR', 120],
  ['an operation of savings', domestic, [operation, payFrom(euro)], '40,00 PLN', 9.39],
  ['somebody who is paid in euro', domestic, [type('1000'), choose(paidInEuro)], '1000 PLN', 1000],
  ['somebody else', domestic, [choose(lucia), type('150'), choose(anybody)], '150 EUR', 639.27],
  ['two accounts', foreign, [type('50'), payIn(eur), payFrom(euro), payFrom(home)], '50 EUR', 50],
  ['somebody abroad', foreign, [type('1000'), choose(paidInEuro)], '1000 PLN', 1000],
  ['another own account', own, [type('50'), payIn(eur), payFrom(savings)], '50 EUR', 213.09],
])(
  'a sum keeps its currency, and is ordered as what it costs: %s',
  async (_, kind, steps, entered, ordered) => {
    expect(await fillIn(kind, steps)).toMatchObject({ entered, ordered });
  },
);

it.each<Case>([
  ['somebody saved with a sum', domestic, [choose(halina), choose(anybody)], 'null PLN'],
  ['somebody paid in euro', domestic, [choose(lucia), choose(anybody)], 'null PLN'],
  ['somebody else than before', domestic, [type('10'), choose(lucia), choose(anybody)], 'null PLN'],
  ['an order that is repeated', domestic, [order, choose(anybody)], 'null PLN'],
  ['a code', domestic, [code, choose(anybody)], 'null PLN'],
  ['somebody abroad', foreign, [choose(lucia), choose(paidInEuro)], 'null EUR'],
  ['another tax', tax, [choose(halina), choose(anybody)], 'null PLN'],
  ['another phone', phone, [topUp, choose(phoneOfMother)], 'null PLN'],
  ['somebody, before one with a sum of his own', domestic, [choose(lucia), choose(halina)], '2350,00 PLN'],
])('the next recipient gets no sum that was meant for %s', async (_, kind, steps, entered) => {
  expect(await fillIn(kind, steps)).toMatchObject({ entered, accountId: home });
});

it('a title that the customer has written stays with the next recipient, and so does the account he began with', async () => {
  const write: Step = (_, { controls }) => controls.title.enter('Za kubek');
  const begun = await fillIn(domestic, [euro, lucia, choose(anybody)]);
  expect(begun).toMatchObject({ accountId: euro, title: 'Przelew środków' });
  expect(await fillIn(domestic, [lucia, write, choose(anybody)])).toMatchObject({ title: 'Za kubek' });
});

it.each<Case>([
  [
    'of a transfer',
    domestic,
    [payIn(eur), type('10'), choose(recipient({ totalAmount: 2350 }))],
    '2350,00 null',
  ],
  ['of a transfer abroad', foreign, [choose(recipient({ totalAmount: 120 }))], '120,00 null'],
  ['of a tax, which is paid in złoty', tax, [choose(recipient({ totalAmount: 120 }))], '120,00 PLN'],
  ['of a top-up, whoever pays it', phone, [new MobileRecharge({ accountId: savings }), type('25')], '25 PLN'],
])(
  'where the bank does not tell the currency %s, no other one takes its place',
  async (_, kind, steps, entered) => {
    expect(await fillIn(kind, steps)).toMatchObject({ entered });
  },
);
