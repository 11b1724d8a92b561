import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { DetailItemList } from '../../features/approvals/DetailItemList.tsx';
import { PayloadItem } from '../../models/payload.ts';
import { stripHtml } from '../format/texts.ts';

const shown = (items: (PayloadItem | null)[] | null) =>
  stripHtml(renderToStaticMarkup(<DetailItemList items={items} />).replaceAll('</dt>', ': '));

const noon = new Date(2026, 2, 1, 12, 5).getTime();

it.each([
  ['ACCOUNT', '12102010260000000201401234', '12 1020 1026 0000 0002 0140 1234'],
  ['account', 'DE89370400440532013000', 'DE89 3704 0044 0532 0130 00'],
  ['DATE', String(noon / 1000), '1.03.2026, 12:05'],
  ['DATE', String(noon), '1.03.2026, 12:05'],
  ['DATE', '2026-03-01 12:05:00', '1.03.2026, 12:05'],
  ['DATE', '99999999999999999999', '99999999999999999999'],
  ['BROWSER', 'chrome', 'Google Chrome'],
  ['OS', 'toString', 'toString'],
  ['geo', '52.2297,21.0122', '52.2297,21.0122POKAŻ NA MAPIE'],
  ['GEO', '52.2297', '52.2297'],
  ['GEO', 'Rynek 1, Kraków', 'Rynek 1, Kraków'],
  ['html', '<b>1</b>', '<b>1</b>'],
  [null, null, '---'],
])('%s %s reads %s', (format, value, text) => {
  expect(shown([new PayloadItem({ title: 'Opis', format, value })])).toBe(`Opis: ${text}`);
});

it('shows nothing of what is missing', () => {
  expect([shown(null), shown([null])]).toEqual(['', '']);
});
