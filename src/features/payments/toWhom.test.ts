import { firstValueFrom } from 'rxjs';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type Entries, inOneLine, openChoosersWorld, order, readOnFile } from '../../../test/orders.tsx';
import type { World } from '../../../test/world.ts';
import { fetchExtendedOrder } from '../../api/orders.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { dayFromToday } from '../../core/dates.ts';
import { send } from '../../core/rest/send.ts';
import { SettingsService } from '../../core/session/settingsService.ts';
import { HistoryModel } from '../../models/history.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { type OrderKind, orderOnFile } from '../orders/orderOnFile.ts';
import { topUpOnFile } from '../topUps/phoneTopUp.tsx';
import { transferKinds } from '../transfers/transferKinds.tsx';
import type { PaymentSource } from './paymentKind.ts';
import { resultSummary } from './resultSummary.ts';

let world: World;
beforeAll(async () => {
  world = await openChoosersWorld();
});
afterAll(() => world.close());

const [home, savings, euro] = [20114701, 20114702, 20114703];
const [pln, eur] = [985, 978];
const marek = '36199000010000000024174417';
const halina = '25313100000000004410028155';

const later = dayFromToday(20);
const today = { paymentDate: dayFromToday() };
const paidToday = `Data przelewu: ${formatDateText(dayFromToday())}`;

const operation = {
  accountId: euro,
  sender: 'Marek Zieliński\nul. Polna 3\nOpole',
  senderNrb: marek,
  beneficiary: 'Halina\n Maj\nRynek 1,\n Kraków',
  beneficiaryNrb: halina,
  title: 'Za bilety',
  transferType: 'E',
};

interface Payment {
  kind: keyof typeof transferKinds;
  source?: PaymentSource;
  entries?: Entries;
  page: string;
  received: object;
  /** What the page says otherwise once the bank has the order on file. */
  onFile?: [words: string, onFile: string];
}

const payments: Record<string, Payment> = {
  'a transfer that waits for its day': {
    kind: 'domestic',
    entries: {
      'Z RACHUNKU': 'Konto w euro',
      'NAZWA ODBIORCY': 'Marek Zieliński',
      'Dodaj adres': true,
      ADRES: 'ul. Polna 3, Opole',
      'NUMER RACHUNKU': marek,
      KWOTA: '125,50',
      WALUTA: 'PLN',
      TYTUŁEM: 'Za kubek',
      'Data przelewu': later,
      'Blokuj środki pod realizację': true,
    },
    page: `Z rachunku Konto w euro 43 4747 0000 4821 3000 2011 4703
      29,45 EUR Koszt przelewu: brak Za kubek Standardowy
      Data przelewu: ${formatDateText(later)} Blokuj środki pod realizację: Tak
      Na rachunek Marek Zieliński 36 1990 0001 0000 0000 2417 4417`,
    received: {
      orderType: 1,
      accountId: euro,
      recipientName: 'Marek Zieliński',
      recipientAddress: 'ul. Polna 3, Opole',
      recipientNrb: marek,
      amount: 29.45,
      currencyId: eur,
      title: 'Za kubek',
      transferType: 'E',
      paymentDate: later,
      lockFunds: true,
    },
  },
  'an instant transfer': {
    kind: 'domestic',
    entries: {
      'Z RACHUNKU': 'Oszczędności',
      'NAZWA ODBIORCY': 'Halina Maj',
      'NUMER RACHUNKU': halina,
      KWOTA: '60,20',
      TYTUŁEM: 'Za obiad',
      'Typ przelewu': 'Express Elixir',
    },
    page: `Z rachunku Oszczędności 70 4747 0000 4821 3000 2011 4702
      60,20 PLN Koszt przelewu: 5,00 PLN Za obiad Express Elixir ${paidToday}
      Na rachunek Halina Maj 25 3131 0000 0000 0044 1002 8155`,
    received: {
      orderType: 1,
      accountId: savings,
      recipientName: 'Halina Maj',
      recipientNrb: halina,
      amount: 60.2,
      currencyId: pln,
      title: 'Za obiad',
      transferType: 'X',
      agreedFileIds: [211],
      ...today,
    },
  },
  'money that goes back to who has sent it': {
    kind: 'domestic',
    source: new HistoryModel({ ...operation, amount: 40.5, discretion: false }),
    page: `Z rachunku Konto w euro 43 4747 0000 4821 3000 2011 4703
      40,50 EUR Koszt przelewu: brak Za bilety Standardowy ${paidToday}
      Na rachunek Marek Zieliński 36 1990 0001 0000 0000 2417 4417`,
    received: {
      orderType: 1,
      accountId: euro,
      recipientName: 'Marek Zieliński',
      recipientAddress: 'ul. Polna 3 Opole',
      recipientNrb: marek,
      amount: 40.5,
      currencyId: eur,
      title: 'Za bilety',
      transferType: 'E',
      ...today,
    },
  },
  'money for who has got some before': {
    kind: 'domestic',
    source: new HistoryModel({ ...operation, amount: -40.5, discretion: true }),
    page: `Z rachunku Konto w euro 43 4747 0000 4821 3000 2011 4703
      40,50 EUR Koszt przelewu: brak Za bilety Standardowy ${paidToday}
      Na rachunek Halina Maj 25 3131 0000 0000 0044 1002 8155`,
    received: {
      orderType: 1,
      accountId: euro,
      recipientName: 'Halina Maj',
      recipientAddress: 'Rynek 1, Kraków',
      recipientNrb: halina,
      amount: 40.5,
      currencyId: eur,
      title: 'Za bilety',
      transferType: 'E',
      ...today,
    },
  },
  'a transfer between own accounts': {
    kind: 'own',
    source: savings,
    entries: {
      'NA RACHUNEK': 'Konto w euro',
      KWOTA: '21,30',
      WALUTA: 'EUR',
      TYTUŁEM: 'Na wakacje',
      'Data przelewu': later,
      'Blokuj środki pod realizację': true,
    },
    page: `Z rachunku Oszczędności 70 4747 0000 4821 3000 2011 4702
      90,78 PLN Koszt przelewu: brak Na wakacje
      Data przelewu: ${formatDateText(later)} Blokuj środki pod realizację: Tak
      Na rachunek Joanna Wrońska 43 4747 0000 4821 3000 2011 4703`,
    received: {
      orderType: 5,
      accountId: savings,
      recipientNrb: '43474700004821300020114703',
      amount: 90.78,
      currencyId: pln,
      title: 'Na wakacje',
      paymentDate: later,
      lockFunds: true,
    },
  },
  'a transfer abroad': {
    kind: 'foreign',
    source: savings,
    entries: {
      'RACHUNEK DO POBRANIA PROWIZJI': 'Konto w euro',
      'NAZWA ODBIORCY': 'Lucia Ferri',
      'NUMER RACHUNKU (IBAN)': 'IT58X0470404700000001147047',
      'KOD BIC/SWIFT': 'FICTITM1',
      'NAZWA BANKU ODBIORCY': 'Banca del Tiglio',
      KWOTA: '12,30',
      WALUTA: 'EUR',
      'KWOTA SŁOWNIE': 'dwanaście euro i trzydzieści centów',
      TYTUŁEM: 'Corso di ceramica',
      'KOSZTY PRZELEWU POKRYWA': 'Nadawca (OUR)',
      'Tryb realizacji': 'SWIFT',
      'Data waluty': 'Jutro',
      'OSOBA DO KONTAKTU': 'Jan Wroński',
      'NUMER KONTAKTOWY': '555100312',
    },
    page: `Z rachunku Oszczędności 70 4747 0000 4821 3000 2011 4702
      12,30 EUR Koszt przelewu: 15,00 PLN Kwota słownie: dwanaście euro i trzydzieści centów
      Koszty przelewu pokrywa: Nadawca (OUR)
      Prowizja pobrana z rachunku: 43 4747 0000 4821 3000 2011 4703
      Corso di ceramica Tryb realizacji: SWIFT Data waluty: Jutro ${paidToday}
      Na rachunek Lucia Ferri IT58 X047 0404 7000 0000 1147 047`,
    onFile: ['Kwota słownie: dwanaście euro i trzydzieści centów', ''],
    received: {
      orderType: 4,
      accountId: savings,
      commissionAccountId: euro,
      recipientName: 'Lucia Ferri',
      recipientNrb: 'IT58X0470404700000001147047',
      foreignRecipientCountryId: 380,
      foreignBic: 'FICTITM1',
      foreignBankName: 'Banca del Tiglio',
      amount: 12.3,
      currencyId: eur,
      amountInWords: 'dwanaście euro i trzydzieści centów',
      title: 'Corso di ceramica',
      foreignTransactionCosts: 'OUR',
      foreignOrderType: 'swift',
      foreignCurrencyDate: 'TOMNEXT',
      contactPerson: 'Jan Wroński',
      notifySmsNumber: '555100312',
      ...today,
    },
  },
  'a tax on the own account': {
    kind: 'tax',
    source: savings,
    entries: {
      'NAZWA PŁATNIKA': 'Jan Wroński',
      'TYP IDENTYFIKATORA': 'NIP',
      IDENTYFIKATOR: '1234563218',
      'SYMBOL FORMULARZA': 'PIT-36',
      'NUMER MIKRORACHUNKU PODATKOWEGO': '87600000020261860412047840',
      OKRES: 'D Dekada',
      ROK: '2025',
      MIESIĄC: 'Maj',
      DEKADA: 'II druga',
      'IDENTYFIKATOR ZOBOWIĄZANIA': 'DEC/7',
      KWOTA: '120,50',
    },
    page: `Z rachunku Oszczędności 70 4747 0000 4821 3000 2011 4702
      120,50 PLN Koszt przelewu: brak PIT-36, D Dekada II druga Maj 2025 ${paidToday}
      Na rachunek Mój rachunek podatkowy 87 6000 0002 0261 8604 1204 7840`,
    onFile: [', D Dekada II druga Maj 2025', ' za maj 2025, dekada 2'],
    received: {
      orderType: 3,
      accountId: savings,
      recipientNrb: '87600000020261860412047840',
      amount: 120.5,
      currencyId: pln,
      usPayerName: 'Jan Wroński',
      usTypeIdentifier: 'N',
      usIdentifier: '1234563218',
      usFormSymbol: 'PIT-36',
      usPeriodType: 'D',
      usPeriod1: 2025,
      usPeriod2: 5,
      usPeriod3: 2,
      usCommitmentIdentifier: 'DEC/7',
      ...today,
    },
  },
  'a tax to an office': {
    kind: 'tax',
    entries: {
      IDENTYFIKATOR: '86041204784',
      'SYMBOL FORMULARZA': 'PCC-3',
      'URZĄD SKARBOWY': 'Urząd Skarbowy Wieliczka',
      KWOTA: '70,10',
      'Data przelewu': later,
      'Blokuj środki pod realizację': true,
    },
    page: `Z rachunku Konto osobiste 97 4747 0000 4821 3000 2011 4701
      70,10 PLN Koszt przelewu: brak PCC-3
      Data przelewu: ${formatDateText(later)} Blokuj środki pod realizację: Tak
      Na rachunek Urząd Skarbowy Wieliczka 93 6000 0002 0222 0012 1900 0000`,
    received: {
      orderType: 3,
      accountId: home,
      recipient1: 'Urząd Skarbowy',
      recipient2: 'Wieliczka',
      recipientNrb: '93600000020222001219000000',
      kirId: 103,
      amount: 70.1,
      currencyId: pln,
      usPayerName: 'Joanna Wrońska',
      usTypeIdentifier: 'P',
      usIdentifier: '86041204784',
      usFormSymbol: 'PCC-3',
      paymentDate: later,
      lockFunds: true,
    },
  },
  'a top-up': {
    kind: 'phone',
    source: savings,
    entries: {
      OPERATOR: 'Mobilna Iskra',
      'NUMER TELEFONU': '555100312',
      'KWOTA DOŁADOWANIA': '25',
    },
    page: `Szczegóły doładowania Oszczędności 70 4747 0000 4821 3000 2011 4702
      25,00 PLN (+48) 555 100 312 Mobilna Iskra`,
    received: {
      accountId: savings,
      phoneNumber: '555100312',
      amount: 25,
      mobileRechargeOperatorId: 2,
      agreedFileIds: [212],
    },
  },
};

/** What was typed, what he reads before he signs, and what the bank gets: now, from its lists, and when repeated. */
async function agrees({ kind: name, source, entries = {}, page, received, onFile = ['', ''] }: Payment) {
  const kind = await transferKinds[name].load();
  const first = await order(world, kind, entries, source);
  expect(first.page).toBe(inOneLine(page));
  expect(first.received).toEqual({ orderStatusId: -4, ...received });

  const filed = name === 'phone' ? topUpOnFile(first.id) : orderOnFile(kind as OrderKind, first.id);
  expect(await readOnFile(kind, filed), 'on file').toBe(inOneLine(page.replace(...onFile)));
  const now = await firstValueFrom(first.prepared.statusUpdates!);
  expect(resultSummary(kind, first.prepared, [now]), 'on the result').toEqual(first.prepared.summary);
  const { data } = await send(fetchExtendedOrder(first.id));
  const again = await order(world, kind, {}, data);
  const later = 'paymentDate' in received && { ...today, lockFunds: undefined };
  expect(again.received, 'ordered again').toEqual({ ...first.received, ...later });
}

it('every kind of transfer is here', () => {
  const kinds = Object.values(payments).map(({ kind }) => kind);
  expect(new Set(kinds)).toEqual(new Set(Object.keys(transferKinds)));
});

it.each(Object.entries(payments))('%s is what the customer has typed', (_, payment) => agrees(payment));

it('an invoice of a company is, too, and its VAT', async () => {
  world.bank.faults.splice(0);
  await world.openProfile('company');
  void blocProvider.get(SettingsService).load();
  await accountBloc().load();
  await agrees({
    kind: 'domestic',
    entries: {
      'NAZWA ODBIORCY': 'Glinoteka',
      'NUMER RACHUNKU': marek,
      'Płatność podzielona': true,
      'IDENTYFIKATOR DOSTAWCY': '6764821903',
      'NUMER FAKTURY': 'FV/7',
      'KWOTA VAT Z FAKTURY': '23,10',
      'OPIS PŁATNOŚCI': 'Glina',
      'KWOTA BRUTTO': '123,45',
      'Typ przelewu': 'Sorbnet',
    },
    page: `Z rachunku Konto firmowe 08 4747 0000 3120 7000 3122 4801
      Kwota VAT z faktury 23,10 PLN Kwota brutto 123,45 PLN Koszt przelewu: 35,00 PLN
      Numer faktury: FV/7 Sorbnet ${paidToday} Glina
      Na rachunek Glinoteka 6764821903 36 1990 0001 0000 0000 2417 4417`,
    onFile: ['Sorbnet', 'Przelew Sorbnet'],
    received: {
      orderType: 1,
      accountId: 31224801,
      recipientName: 'Glinoteka',
      recipientNrb: marek,
      amount: 123.45,
      currencyId: pln,
      transferType: 'S',
      splitPayment: true,
      splitPaymentProviderIdentifier: '6764821903',
      splitPaymentInvoiceNumber: 'FV/7',
      splitPaymentVatAmount: 23.1,
      splitPaymentDescription: 'Glina',
      ...today,
    },
  });
});
