/*
 * Builds the lists of branches and cash machines when the module loads. Hand-written places come
 * first, then places generated from the town table, and the position in the joined list gives each
 * record its number. The generator seeds a Random for each town and kind, so the same data gives
 * the same streets on each start, and a change to one town's places leaves the draws of other
 * towns alone.
 */
import { spots, streets } from './pointPlaces.ts';
import { Random } from './random.ts';
import towns from './towns.json' with { type: 'json' };

interface Address {
  town: string;
  zipCode: string;
  street: string;
  position: readonly [latitude: number, longitude: number];
}

/** `ordinal` counts the branches of a town. */
function branch(departmentId: number, { town, street, position }: Address, ordinal: number) {
  // Number 11 becomes '011' and the phone 12 000 47 11; 123 gives 12 000 48 23, since the first
  // digit is added to 47.
  const number = String(departmentId).padStart(3, '0');
  const phone = `12 000 ${47 + Number(number[0])} ${number.slice(1)}`;
  return {
    departmentId,
    name: `Oddział ${town}${ordinal > 1 ? ` ${ordinal}` : ''}`,
    email: `oddzial${departmentId}@banklipowy.example`,
    fax: phone,
    place: town,
    departmentNumber: number,
    phone,
    street,
    type: 'oddział',
    latitude: String(position[0]),
    longitude: String(position[1]),
  };
}

const machine = (number: number, { town, zipCode, street, position }: Address, place: string) => ({
  atmId: `BL${String(number).padStart(4, '0')}`,
  atmBank: 'Bank Lipowy',
  atmCity: town,
  atmZipCode: zipCode,
  atmStreet: street,
  atmPlace: place,
  atmBankDepartment: '011',
  latitude: String(position[0]),
  longitude: String(position[1]),
});

const krakow = (zipCode: string, street: string, position: Address['position']): Address => ({
  town: 'Kraków',
  zipCode,
  street,
  position,
});
const market: Address = {
  town: 'Wieliczka',
  zipCode: '32-020',
  street: 'Rynek Górny 3',
  position: [49.9871, 20.0648],
};

/** Those that the bank's customer passes every day. */
const branchesNearby = [
  krakow('30-702', 'ul. Lipowa 47', [50.0474, 19.9617]),
  krakow('31-115', 'ul. Garncarska 2', [50.0612, 19.9287]),
  market,
];
const machinesNearby: [Address, string][] = [
  [branchesNearby[0]!, 'Oddział banku'],
  [krakow('30-533', 'Rynek Podgórski 3', [50.0433, 19.9492]), 'Przy wejściu do apteki'],
  [branchesNearby[1]!, 'Oddział banku'],
  [krakow('31-147', 'ul. Długa 61', [50.0705, 19.9375]), 'Sklep Spożywczy Agrest'],
  [krakow('31-564', 'al. Pokoju 16', [50.0609, 19.9789]), 'Pasaż handlowy, parter'],
  [krakow('30-504', 'ul. Kalwaryjska 30', [50.0402, 19.9441]), 'Ściana budynku'],
  [market, 'Oddział banku'],
];

/** Everywhere else in the country. */
function* elsewhere(kind: 'branches' | 'machines'): Generator<{ address: Address; random: Random }> {
  // The last two fields are flat lists of coordinates in pairs, longitude first, which is why the
  // loop steps by two and the latitude is read from i + 1.
  for (const [town, postalArea, branches, machines] of towns as [string, string, number[], number[]][]) {
    const random = new Random(`${town} ${kind}`);
    const places = kind === 'branches' ? branches : machines;
    for (let i = 0; i < places.length; i += 2) {
      const zipCode = `${postalArea}-${random.whole(100, 699)}`;
      const street = `${random.pick(streets)} ${random.whole(1, 90)}`;
      // The Random goes out with the address so that machines can draw their spot from it. That
      // draw happens before the generator resumes, so one draw more or less alters the later
      // addresses of the town.
      yield { address: { town, zipCode, street, position: [places[i + 1]!, places[i]!] }, random };
    }
  }
}

export const departments = [
  ...branchesNearby,
  ...Array.from(elsewhere('branches'), ({ address }) => address),
].map((address, i, all) => {
  // Counts the entries of the same town up to and including this one, so only the second and later
  // branches get a number in their name.
  const ordinal = all.slice(0, i + 1).filter(({ town }) => town === address.town).length;
  return branch(11 + i, address, ordinal);
});

export const machines = [
  ...machinesNearby,
  ...Array.from(elsewhere('machines'), ({ address, random }): [Address, string] => [
    address,
    random.pick(spots),
  ]),
].map(([address, place], i) => machine(1 + i, address, place));
