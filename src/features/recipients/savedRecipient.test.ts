import { afterAll, beforeAll, expect, it } from 'vitest';
import { type Entries, inOneLine, openChoosersWorld, order, readOnFile } from '../../../test/orders.tsx';
import type { World } from '../../../test/world.ts';
import { dayFromToday } from '../../core/dates.ts';
import { loadSavedPhones } from './mobile/recipientMobileForm.ts';
import { recipientOnFile } from './recipientBase.tsx';
import { loadTemplates } from './recipientFields.ts';
import { recipientKinds } from './recipientKinds.tsx';

let world: World;
beforeAll(async () => {
  world = await openChoosersWorld();
});
afterAll(() => world.close());

const [savings, euro] = [20114702, 20114703];
const today = { paymentDate: dayFromToday() };

interface Case {
  kind: keyof typeof recipientKinds;
  entries: Entries;
  page: string;
  /** What the bank receives when he is saved, and again when he is paid. */
  received: object;
  saved: object;
  paid: object;
  /** What the page says otherwise once the bank has him on file. */
  onFile?: [words: string, onFile: string];
}

it.each<Case>([
  {
    kind: 'domestic',
    entries: {
      'Z RACHUNKU': 'Konto w euro',
      'PRZYJAZNA NAZWA': 'Marek z pracy',
      Ulubiony: true,
      'NAZWA ODBIORCY': 'Marek Zieliński',
      'Dodaj adres': true,
      ADRES: 'ul. Polna 3, Opole',
      'NUMER RACHUNKU': '36199000010000000024174417',
      KWOTA: '12,50',
      WALUTA: 'EUR',
      TYTUŁEM: 'Za kubek',
      'Typ przelewu': 'Express Elixir',
    },
    page: `Dane odbiorcy Marek z pracy Odbiorca ulubiony Marek Zieliński Za kubek
      36 1990 0001 0000 0000 2417 4417 ul. Polna 3, Opole 12,50 EUR Szczegóły odbiorcy
      Z rachunku 43 4747 0000 4821 3000 2011 4703 Typ przelewu Express Elixir`,
    received: {
      orderType: 1,
      accountId: euro,
      recipientName: 'Marek Zieliński',
      recipientAddress: 'ul. Polna 3, Opole',
      recipientNrb: '36199000010000000024174417',
      amount: 12.5,
      currencyId: 978,
      title: 'Za kubek',
      transferType: 'X',
    },
    saved: { name: 'Marek z pracy', favorite: true },
    paid: { ...today, agreedFileIds: [211] },
  },
  {
    kind: 'tax',
    entries: {
      'Z RACHUNKU': 'Oszczędności',
      'PRZYJAZNA NAZWA': 'Podatek Jana',
      'NAZWA PŁATNIKA': 'Jan Wroński',
      'TYP IDENTYFIKATORA': 'NIP',
      IDENTYFIKATOR: '1234563218',
      'SYMBOL FORMULARZA': 'PIT-36',
      'NUMER MIKRORACHUNKU PODATKOWEGO': '87600000020261860412047840',
      OKRES: 'M Miesiąc',
      ROK: '2025',
      MIESIĄC: 'Maj',
      'IDENTYFIKATOR ZOBOWIĄZANIA': 'DEC/7',
      KWOTA: '120,50',
    },
    page: `Dane odbiorcy Podatek Jana Mój rachunek podatkowy PIT-36, M Miesiąc Maj 2025
      87 6000 0002 0261 8604 1204 7840 120,50 PLN Szczegóły odbiorcy
      Z rachunku 70 4747 0000 4821 3000 2011 4702 Typ identyfikatora NIP Identyfikator 1234563218
      Identyfikator zobowiązania DEC/7`,
    onFile: ['Mój rachunek podatkowy PIT-36, M Miesiąc Maj 2025', 'Urząd Skarbowy PIT-36'],
    received: {
      orderType: 3,
      accountId: savings,
      recipientNrb: '87600000020261860412047840',
      amount: 120.5,
      currencyId: 985,
      usPayerName: 'Jan Wroński',
      usTypeIdentifier: 'N',
      usIdentifier: '1234563218',
      usFormSymbol: 'PIT-36',
      usPeriodType: 'M',
      usPeriod1: 2025,
      usPeriod2: 5,
      usCommitmentIdentifier: 'DEC/7',
    },
    saved: {
      name: 'Podatek Jana',
      recipient1: 'Urząd Skarbowy',
      recipient2: 'Centrum Rozliczeniowe',
      recipientName: 'Urząd Skarbowy',
      recipientAddress: 'Centrum Rozliczeniowe',
    },
    paid: today,
  },
  {
    kind: 'phone',
    entries: {
      'Z RACHUNKU': 'Oszczędności',
      'PRZYJAZNA NAZWA': 'Telefon taty',
      OPERATOR: 'Mobilna Iskra',
      'NUMER TELEFONU': '555100999',
      'KWOTA DOŁADOWANIA': '25',
    },
    page: 'Dane odbiorcy Telefon taty Mobilna Iskra (+48) 555 100 999 25,00 PLN',
    received: { accountId: savings, phoneNumber: '555100999', amount: 25, mobileRechargeOperatorId: 2 },
    saved: { recipientName: 'Telefon taty' },
    paid: { agreedFileIds: [212] },
  },
])('$kind: he is saved as typed, trusted by nobody, and paid as saved', async (recipient) => {
  const { load, transfer } = recipientKinds[recipient.kind];
  const [kind, payment] = await Promise.all([load(), transfer.load()]);
  const { onFile = ['', ''], entries } = recipient;
  const received = { orderStatusId: -4, ...recipient.received };

  const saved = await order(world, kind, entries);
  expect(saved.page).toBe(inOneLine(recipient.page));
  expect(saved.received).toEqual({ ...received, ...recipient.saved });
  const all = [...(await loadTemplates()), ...(await loadSavedPhones())];
  const listed = all.find(({ templateId }) => templateId === saved.id)!;
  expect(await readOnFile(kind, recipientOnFile(kind, listed))).toBe(
    inOneLine(recipient.page).replace(...onFile),
  );

  for (const source of [listed, saved.prepared.order]) {
    const paid = await order(world, payment, {}, source);
    expect(paid.received).toEqual({ ...received, ...recipient.paid });
    if (!payment.resultActions) continue;
    const name = `${paid.id}`;
    const again = await order(world, kind, { 'PRZYJAZNA NAZWA': name }, paid.prepared.order);
    expect(again.received, 'saved from the result').toEqual({ ...saved.received, name, favorite: undefined });
  }
});

it.each([
  ['templates', 'templateId', loadTemplates],
  ['mobile-recharge-recipients', 'rechargeRecipientId', loadSavedPhones],
] as const)(
  'knows all of "%s", also where the bank sends no more than ten at once',
  async (path, id, load) => {
    const rows = Array.from({ length: 25 }, (_, index) => ({ [id]: index }));
    world.bankLists(path, 'templates', () => ({ rows, sends: (page) => [page, 10] }));
    expect((await load()).map(({ templateId }) => templateId)).toEqual([...rows.keys()]);
  },
);
