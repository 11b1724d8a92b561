import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { setTranslations, TranslationMap } from '../../core/translate.ts';
import { PaymentOrder } from '../../models/orders.ts';
import pl from '../../resources/lang/pl.json';
import { stripHtml } from '../../ui/format/texts.ts';
import { isNewOrder } from '../../ui/rows/OrderListTile.tsx';
import { OrderDetailsScreen } from './OrderDetailsScreen.tsx';

setTranslations(new TranslationMap('pl', pl));

/** One order with what every kind could say. */
const values = {
  orderId: 1,
  amount: 12.5,
  currency: 'PLN',
  status: 'zrealizowany',
  foreignBic: 'FICTITM1',
  amountInWords1: 'dwanaście',
  usFormSymbol: 'PIT-37',
  usPeriod2Description: 'Marzec',
  usPeriod2Label: 'Miesiąc',
  recipientBank: 'Bank Rzeczny S.A.',
  foreignBankName: 'Banca del Tiglio',
  mobileActions: 'copy',
};

/** The words of the screen below its bar, and whether there is room for actions. */
function read(orderType: number): { text: string; hasActions: boolean } {
  const order = new PaymentOrder({ ...values, recipientNrb: '1', orderType });
  const html = renderToStaticMarkup(<OrderDetailsScreen order={order} />);
  const main = html.slice(html.indexOf('<main'));
  return {
    text: stripHtml(main.replaceAll('</span>', '</span> ')),
    hasActions: /aria-hidden="true"><div/.test(main),
  };
}

const foreign = ['FICTITM1', 'dwanaście', 'Banca del Tiglio'];
const tax = ['PIT-37', 'Miesiąc Marzec'];

it.each([
  [1, 'Przelew krajowy', [], true],
  [2, 'Przelew do ZUS', [], false],
  [3, 'Przelew podatkowy', tax, true],
  [4, 'Przelew zagraniczny', foreign, true],
  [5, 'Przelew własny', [], true],
  [8, 'Przelew płacowy', [], false],
  [25, 'Typ operacji ---', [], false],
])('an order of type %i tells what belongs to its kind', (type, kind, own, hasActions) => {
  const shown = read(type);
  expect(shown.text).toContain(kind);
  expect([...foreign, ...tax].filter((text) => shown.text.includes(text))).toEqual(own);
  expect(shown.hasActions).toBe(hasActions);
});

it('an order is new for a day, as long as nobody has decided on it', () => {
  const now = new Date('2026-03-02T12:00+01:00').getTime();
  const isNew = (status: number, date: string | null) => isNewOrder(status, date, now);
  expect(isNew(1, '2026-03-01T13:00:00')).toBe(true);
  expect([
    isNew(1, '2026-03-01T12:00:00'),
    isNew(1, '2026-03-02T12:30:00'),
    isNew(1, null),
    isNew(2, '2026-03-02T11:00:00'),
  ]).toEqual([false, false, false, false]);
});
