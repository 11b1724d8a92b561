import { decimal } from '../json.ts';
import { type Currency, currencyIds } from './accounts.ts';
import { type Day, moment } from './days.ts';
import { nrb } from './numbers.ts';
import { people } from './people.ts';

/** Average rates in złoty. */
const rates: Record<Currency, [name: string, country: string, average: number]> = {
  PLN: ['złoty polski', 'Polska', 1],
  EUR: ['euro', 'strefa euro', 4.2618],
  USD: ['dolar amerykański', 'Stany Zjednoczone', 3.6472],
  GBP: ['funt szterling', 'Wielka Brytania', 4.8791],
  CHF: ['frank szwajcarski', 'Szwajcaria', 4.5527],
  CZK: ['korona czeska', 'Czechy', 0.1734],
};

const margin = 0.02;

export const averageRate = (currency: string): number => rates[currency as Currency]?.[2] ?? 1;

export function currencyRecords(today: Day) {
  return (Object.keys(rates) as Currency[]).map((symbol) => {
    const [name, country, average] = rates[symbol];
    const spread = symbol === 'PLN' ? 0 : margin;
    return {
      avarage: decimal(average),
      collectionDate: today,
      country,
      currencyId: currencyIds[symbol],
      foreignTransfer: symbol !== 'CZK',
      name,
      publicDate: today,
      purchase: decimal(average * (1 - spread)),
      purchaseExchange: decimal(average * (1 - spread / 2)),
      sale: decimal(average * (1 + spread)),
      saleExchange: decimal(average * (1 + spread / 2)),
      supported: symbol === 'PLN' || symbol === 'EUR' || symbol === 'USD',
      symbol,
      unit: 1,
      updateDate: moment(today, '08:15:00'),
    };
  });
}

export const countries = [
  { id: 40, name: 'Austria', symbol: 'AT', isIban: true },
  { id: 203, name: 'Czechy', symbol: 'CZ', isIban: true },
  { id: 250, name: 'Francja', symbol: 'FR', isIban: true },
  { id: 724, name: 'Hiszpania', symbol: 'ES', isIban: true },
  { id: 276, name: 'Niemcy', symbol: 'DE', isIban: true },
  { id: 840, name: 'Stany Zjednoczone', symbol: 'US', isIban: false },
  { id: 826, name: 'Wielka Brytania', symbol: 'GB', isIban: true },
  { id: 380, name: 'Włochy', symbol: 'IT', isIban: true },
];

const option = (value: string, label: string, first = false) => ({ value, label, default: first });

export const foreignTransfer = {
  'foreign-currency-date': [option('D2', 'Standardowa (D+2)', true), option('D1', 'Pilna (D+1)')],
  'foreign-order-type': [option('SEPA', 'SEPA', true), option('SWIFT', 'SWIFT')],
  'foreign-transaction-costs': [
    option('SHA', 'Nadawca i odbiorca (SHA)', true),
    option('OUR', 'Nadawca (OUR)'),
    option('BEN', 'Odbiorca (BEN)'),
  ],
};

const symbol = (usFormSymbolId: number, name: string, paymentType: string, rest: [boolean, boolean]) => ({
  usFormSymbolId,
  name,
  paymentType,
  vatPayment: paymentType === 'VAT',
  periodRequired: rest[0],
  irpAllowed: rest[1],
});

export const taxForms = [
  symbol(1, 'PIT-37', 'PIT', [true, true]),
  symbol(2, 'PIT-36', 'PIT', [true, true]),
  symbol(3, 'PIT-4R', 'PIT', [true, true]),
  symbol(4, 'VAT-7', 'VAT', [true, true]),
  symbol(5, 'CIT-8', 'CIT', [true, true]),
  symbol(6, 'PCC-3', 'PCC', [false, false]),
  symbol(7, 'MANDATY', 'MANDATY', [false, false]),
];

const office = (usId: number, place: string, paymentType: string, account: string) => ({
  usId,
  nrb: nrb('treasury', account),
  name: 'Urząd Skarbowy',
  place,
  paymentType,
});

export const taxOffices = [
  { ...office(101, 'Kraków-Podgórze', 'PCC', '0222001208000000'), nrb: people.taxOffice.nrb },
  office(102, 'Kraków-Śródmieście', 'PCC', '0222001210000000'),
  office(103, 'Wieliczka', 'PCC', '0222001219000000'),
  office(104, 'Opole, centrum mandatowe', 'MANDATY', '0222001600000000'),
];

/** What a service asks the customer to accept, by the kind of thing that asks. */
const regulationKinds: Record<string, [id: number, name: string, content: string, required: boolean][]> = {
  X: [[211, 'opłatę za przelew natychmiastowy', 'Opłata wynosi 5,00 PLN.', true]],
  top: [[212, 'regulamin doładowań telefonów', '', true]],
  blik: [[213, 'regulamin usługi BLIK', '', true]],
};

const kindOfReference: Record<string, string> = { 10: 'X', 12: 'top', 17: 'blik' };

export const regulations = (referenceType: string) =>
  (regulationKinds[kindOfReference[referenceType] ?? ''] ?? []).map(([id, name, content, required]) => ({
    id,
    name,
    content,
    categoryId: Number(referenceType),
    link: content === '',
    required,
  }));

const branch = (departmentId: number, place: string, street: string, position: [number, number]) => ({
  departmentId,
  name: `Oddział ${place}`,
  email: `oddzial${departmentId}@banklipowy.example`,
  fax: `12 000 47 ${departmentId}`,
  place,
  departmentNumber: `0${departmentId}`,
  phone: `12 000 47 ${departmentId}`,
  street,
  type: 'oddział',
  latitude: String(position[0]),
  longitude: String(position[1]),
});

export const departments = [
  branch(11, 'Kraków', 'ul. Lipowa 47', [50.0474, 19.9617]),
  branch(12, 'Kraków', 'ul. Garncarska 2', [50.0612, 19.9287]),
  branch(13, 'Wieliczka', 'Rynek Górny 3', [49.9871, 20.0648]),
  branch(14, 'Warszawa', 'ul. Topolowa 12', [52.2297, 21.0122]),
  branch(15, 'Wrocław', 'ul. Kasztanowa 5', [51.1079, 17.0385]),
];

const machine = (
  number: number,
  city: string,
  street: string,
  where: string,
  position: [number, number],
) => ({
  atmId: `BL${String(number).padStart(4, '0')}`,
  atmBank: 'Bank Lipowy',
  atmCity: city,
  atmZipCode: city === 'Kraków' ? '30-001' : '32-020',
  atmStreet: street,
  atmPlace: where,
  atmBankDepartment: '011',
  latitude: String(position[0]),
  longitude: String(position[1]),
});

export const machines = [
  machine(1, 'Kraków', 'ul. Lipowa 47', 'Oddział banku', [50.0475, 19.9619]),
  machine(2, 'Kraków', 'Rynek Podgórski 3', 'Przy wejściu do apteki', [50.0433, 19.9492]),
  machine(3, 'Kraków', 'ul. Garncarska 2', 'Oddział banku', [50.0613, 19.9285]),
  machine(4, 'Kraków', 'ul. Długa 61', 'Sklep Spożywczy Agrest', [50.0705, 19.9375]),
  machine(5, 'Kraków', 'al. Pokoju 16', 'Pasaż handlowy, parter', [50.0609, 19.9789]),
  machine(6, 'Kraków', 'ul. Kalwaryjska 30', 'Ściana budynku', [50.0402, 19.9441]),
  machine(7, 'Wieliczka', 'Rynek Górny 3', 'Oddział banku', [49.9872, 20.065]),
];
