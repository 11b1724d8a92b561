/*
 * Holds the fixed cast of payees, payers and clients whose names and accounts go into payments and
 * saved recipients. Each party passes through one helper, which has nrb make the full number from
 * a bank code and an account, so no finished number is written out here. The tables are built
 * once, when the module loads. The signers' names are read from the settings and from people, so a
 * name changed there changes for the signers too.
 */
import { bankSettings } from '../settings.ts';
import type { Party } from './books.ts';
import { type BankCode, nrb } from './numbers.ts';

/**
 * The account may be a string because a leading zero matters: the tax office's begins with 0,
 * which a number would lose. The others fit a plain number exactly.
 */
const party = (name: string, bank: BankCode, account: number | string): Party => ({
  name,
  nrb: nrb(bank, account),
});

/** Whom the customer pays and who pays her; all of them are made up. */
export const people = {
  landlady: party('Halina Maj', 'river', 4410028155),
  energy: party('Prąd Wawelski sp. z o.o.', 'fir', 9900112233),
  gas: party('Gaz Podgórski sp. z o.o.', 'fir', 9900118471),
  internet: party('Łącze Domowe sp. z o.o.', 'river', 7700451208),
  school: party('Szkoła Językowa Papuga', 'guild', 5120097746),
  brother: party('Michał Wroński', 'river', 4418820913),
  friend: party('Agnieszka Zielińska', 'fir', 2204417609),
  colleague: party('Piotr Kamiński', 'guild', 8306612470),
  mother: party('Barbara Wrońska', 'river', 4400173355),
  taxOffice: party('Urząd Skarbowy Kraków-Podgórze', 'treasury', '0222001208000000'),
  insurance: party('Zakład Ubezpieczeń Społecznych', 'treasury', 8300000031207),
  accountant: party('Biuro Rachunkowe Liczydło', 'guild', 6110047752),
  clay: party('Glinoteka Hurtownia Ceramiczna sp. z o.o.', 'fir', 9311204466),
  studio: party('Garncarska Nieruchomości sp. z o.o.', 'river', 7020031188),
  van: party('Leasing Rondo S.A.', 'fir', 9100556127),
  courier: party('Kurier Gołąbek sp. z o.o.', 'river', 7310088204),
  potter: party('Tomasz Wroński', 'guild', 8301147092),
  painter: party('Ewa Sikora', 'fir', 2209003318),
} as const;

/** Who signs for the studio. */
export const signerNames = {
  customer: bankSettings.customer.name,
  colleague: people.potter.name,
  partner: people.painter.name,
} as const;

/** Clients of the studio, with their tax numbers. */
export const clients: readonly (Party & { nip: string })[] = [
  { ...party('Kawiarnia Filiżanka sp. z o.o.', 'river', 7110023349), nip: '6764821903' },
  { ...party('Hotel Pod Jaworem sp. z o.o.', 'fir', 9200417735), nip: '9452103849' },
  { ...party('Galeria Rękodzieła Motyl', 'guild', 6120008841), nip: '6763004711' },
  { ...party('Restauracja Kopyść s.c.', 'guild', 6130055170), nip: '9441200388' },
  { ...party('Wnętrza z Natury sp. z o.o.', 'river', 7140090026), nip: '5250000875' },
  { ...party('Świetlica Pod Kasztanem', 'treasury', 5300000047), nip: '6793184020' },
];
