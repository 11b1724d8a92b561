/*
 * Checks the values that the models derive from their fields: product names, card states, sums,
 * kinds of orders, saved recipients, news and map points. Models are mostly built straight from a
 * few fields, so each case also shows what happens when the rest are missing. Nothing is shared
 * between the tests, and their order does not matter.
 */
import { expect, it } from 'vitest';
import { AmountWithCurrency } from './accounts.ts';
import { BankNews } from './bankNews.ts';
import { Card } from './cards.ts';
import { Deposit } from './deposits.ts';
import { Credit } from './loans.ts';
import { ExtendedPaymentOrder, PackageSummaryItem, PaymentOrder } from './orders.ts';
import { Atm, Department, PointOfService } from './pointsOfService.ts';
import { MobileRechargeRecipient } from './recipients.ts';

// The two deposits show the order of preference: a filled `depositName` wins, and the client's own
// name steps in only when it is empty. The card shows "Visa" from `cardName`, not "Jan", and is in
// PLN although none was given.
it.each([
  ['Wakacje', null, new Deposit({ depositName: '', friendlyNameClient: 'Wakacje' })],
  ['Lokata 3M', null, new Deposit({ depositName: 'Lokata 3M', friendlyNameClient: 'Wakacje' })],
  ['Kredyt gotówkowy', 'EUR', new Credit({ name: '', description: 'Kredyt gotówkowy', currency: 'EUR' })],
  ['Visa', 'PLN', new Card({ name: 'Jan', cardName: 'Visa' })],
])('shows a product as %s in %s', (name, currency, { product }) => {
  // Compares name and currency only; the type, id and amount of a product are not covered.
  expect(product).toMatchObject({ name, currency });
});

it('tells cards apart', () => {
  const card = new Card({ cardType: 2, cardStatusId: 4, creditCardRepaymentAuto: '0' });
  expect([card.type, card.status, card.autoRepayment]).toEqual([
    'CREDIT_CARD',
    'card_temporarily_inactive',
    'card_repayment_absent',
  ]);
  // An unknown status and an empty repayment text give null, while "0" above is a real answer. An
  // unknown card type throws instead.
  const other = new Card({ cardType: 3, cardStatusId: 7, creditCardRepaymentAuto: '' });
  expect([other.status, other.autoRepayment]).toEqual([null, null]);
  // The getter is read inside a function, so that `toThrow` can catch its error.
  expect(() => other.type).toThrow('No such cardType 3');
});

it('reads sums, and takes no other text for 0', () => {
  const row = (sum: string | null) =>
    new Map<string, string | number | null>([
      ['currency', 'PLN'],
      ['totalAmount', sum],
      ['orderId', 3],
    ]);
  // The count 3 comes from the `orderId` column, which holds a number of orders in a summary row.
  expect(PackageSummaryItem.fromSummary(row('12.50'))).toEqual(new PackageSummaryItem('PLN', 12.5, 3));
  // A row without a sum never reaches `AmountWithCurrency`, so it gives null and no error.
  const missing = new Map([['currency', 'PLN']]);
  expect(PackageSummaryItem.fromSummary(missing)).toEqual(new PackageSummaryItem('PLN', null, null));
  expect(AmountWithCurrency.fromSummary(row('1234,50'), 'totalAmount').amount).toBe(1234.5);
  // JavaScript's `Number` turns both "" and null into 0, so a plain conversion would show a
  // missing sum as a real one. The message must name the column.
  for (const sum of ['', 'brak', null])
    expect(() => AmountWithCurrency.fromSummary(row(sum), 'totalAmount')).toThrow('totalAmount');
});

it('takes the extended form of an order for an order', () => {
  const values = [new PaymentOrder(), new ExtendedPaymentOrder(), new Card(), null];
  // Neither order class extends the other, so the second true rests on `Symbol.hasInstance` in
  // `PaymentOrder`. Null is included because that check reads `constructor` from its value.
  expect(values.map((value) => value instanceof PaymentOrder)).toEqual([true, true, false, false]);
  // The relation holds in one direction only.
  expect(new PaymentOrder() instanceof ExtendedPaymentOrder).toBe(false);
});

it('lists saved phone numbers like other recipients', () => {
  // `templateId` and `name` are filled from keys with other names, so that lists can treat phone
  // numbers like other recipients.
  const recipient = MobileRechargeRecipient.fromJson('{"rechargeRecipientId":7,"recipientName":"Ania"}');
  expect([recipient.templateId, recipient.name]).toEqual([7, 'Ania']);
});

it('knows what a news item asks for and what was answered', () => {
  // Status 0 is a known answer, "unanswered", and must not be mistaken for a missing one; the
  // unknown status 5 gives null.
  const news = new BankNews({ status: 0, requiredAcceptType: 1 });
  expect([news.answer, news.type, new BankNews({ status: 5 }).answer]).toEqual(['unanswered', 'ask', null]);
});

it('puts ATMs and branches on one map', () => {
  // The comma becomes a dot and `Number` ignores the leading space. The empty longitude must give
  // null, since 0 would be a real place on the map.
  const atm = new Atm({ atmBank: 'Bank', atmCity: 'Płock', latitude: ' 52,2297', longitude: '' });
  expect(PointOfService.fromAtm(atm, 0)).toMatchObject({
    id: 0,
    name: 'Bank',
    city: 'Płock',
    latitude: 52.2297,
    longitude: null,
    pokType: 'atm',
  });
  // "x" is no number, so the branch has no latitude but still becomes a point.
  const branch = new Department({ departmentId: 4, departmentNumber: 'Oddział 2', latitude: 'x' });
  // The point's `id` is the number passed in, 1, and stays apart from the branch's own 4.
  expect(PointOfService.fromDepartment(branch, 1)).toMatchObject({
    id: 1,
    departmentId: 4,
    department: 'Oddział 2',
    latitude: null,
    pokType: 'department',
  });
});
