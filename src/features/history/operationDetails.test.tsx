import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { setTranslations, TranslationMap } from '../../core/translate.ts';
import { HistoryModel } from '../../models/history.ts';
import pl from '../../resources/lang/pl.json';
import { stripHtml } from '../../ui/format/texts.ts';
import { HistoryOperationDetailsScreen } from './HistoryOperationDetailsScreen.tsx';

setTranslations(new TranslationMap('pl', pl));

/** The words of the screen below its bar, one entry after the other. */
function read(values: ConstructorParameters<typeof HistoryModel>[0]): string {
  const operation = new HistoryModel({ amount: -123, currency: 'PLN', balance: 1000, ...values });
  const html = renderToStaticMarkup(<HistoryOperationDetailsScreen operation={operation} />);
  return stripHtml(html.slice(html.indexOf('<main')).replaceAll('</span>', '</span> '));
}

const split = {
  splitPaymentInvoiceNumber: 'FV/1',
  splitPaymentVatAmount: 23,
  splitPaymentVatAmountActual: 20,
  splitPaymentProviderIdentifier: '5252344078',
  splitPaymentDescription: 'Cegły',
  title: 'Tytuł przelewu',
};

it('tells of a split payment only when there was one', () => {
  const paid = read({ ...split, splitPayment: true });
  for (const text of ['Numer faktury: FV/1', 'Kwota brutto', '23,00', '20,00', '5252344078', 'Cegły'])
    expect(paid).toContain(text);
  expect(paid).not.toContain('Tytuł przelewu');
  for (const splitPayment of [false, null]) {
    const plain = read({ ...split, splitPayment });
    expect(plain).toContain('Tytuł przelewu');
    expect(plain).not.toMatch(/faktury|VAT|Kwota brutto|5252344078|Cegły/);
  }
});

it('tells when and for what a BLIK payment was approved', () => {
  const blik = { blikAuthorizationDate: '2026-03-01T18:24:05', blikAuthorizationDescription: 'Zamówienie 7' };
  expect(read(blik)).toMatch(/Data operacji BLIK +1 marca 2026, 18:24:05.*Zamówienie 7/);
  expect(read({ blikAuthorizationDate: '', blikAuthorizationDescription: '' })).not.toMatch(
    /BLIK|przedmiotu/,
  );
});

it('has no part for a side that the bank does not name', () => {
  const fee = read({ sender: 'Joanna Wrońska', senderNrb: '97474700004821300020114701' });
  expect(fee).toContain('Z rachunku Joanna Wrońska 97 4747 0000 4821 3000 2011 4701');
  expect(fee).not.toContain('Na rachunek');
});
