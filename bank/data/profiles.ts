import { nip, nrb, pesel } from './numbers.ts';

/** One of the customer's two sides at the bank; the key names it in tokens and addresses. */
export interface Profile {
  key: string;
  name: string;
  clientId: number;
  corporate: boolean;
  /** Personal or tax number, as taxes are paid under it. */
  taxNumber: { kind: 'P' | 'N'; number: string };
  street: string;
  house: string;
  flat: string | null;
  zipCode: string;
  place: string;
}

const personal: Profile = {
  key: '70412',
  name: 'Joanna Wrońska',
  clientId: 48213,
  corporate: false,
  taxNumber: { kind: 'P', number: pesel('8604120478') },
  street: 'Lipowa',
  house: '18',
  flat: '7',
  zipCode: '30-702',
  place: 'Kraków',
};

const company: Profile = {
  key: '31207',
  name: 'Pracownia Ceramiczna Lipka sp. z o.o.',
  clientId: 31207,
  corporate: true,
  taxNumber: { kind: 'N', number: nip('676248302') },
  street: 'Garncarska',
  house: '4a',
  flat: null,
  zipCode: '31-115',
  place: 'Kraków',
};

/** In the order in which the application shows them; the first is the default. */
export const profiles: readonly Profile[] = [personal, company];

export function profileOf(key: unknown): Profile | undefined {
  return profiles.find((profile) => profile.key === key);
}

export const addressOf = ({ street, house, flat, zipCode, place }: Profile): string =>
  `ul. ${street} ${house}${flat ? `/${flat}` : ''}, ${zipCode} ${place}`;

/** The one account at the treasury on which somebody pays his taxes; its number holds his own. */
export const taxAccountOf = ({ taxNumber: { kind, number } }: Profile) => ({
  name: 'Mój rachunek podatkowy',
  nrb: nrb('treasury', kind === 'P' ? `0261${number}0` : `0262${number}00`),
});
