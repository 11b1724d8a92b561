import type { BankApp, Core } from '../core.ts';
import { answer, worldOf } from '../core.ts';
import { addDays, moment, today } from '../data/days.ts';
import type { Profile } from '../data/profiles.ts';
import { Random } from '../data/random.ts';
import { listAnswer } from '../query.ts';
import { bankSettings } from '../settings.ts';
import type { Login } from '../state.ts';

const address = (prefix: string, { street, house, flat, place, zipCode }: Profile) => ({
  [`${prefix}Street`]: street,
  [`${prefix}HouseNumber`]: house,
  [`${prefix}LocalNumber`]: flat,
  [`${prefix}Place`]: place,
  [`${prefix}ZipCode`]: zipCode,
  [`${prefix}Province`]: 'małopolskie',
});

const person = (profile: Profile, home: Profile) => ({
  clientId: profile.clientId,
  departmentId: 11,
  defId: profile.corporate ? 2 : 1,
  modulo: profile.key,
  name: profile.name,
  shortName: profile.name,
  longName: profile.name,
  firstName: 'Joanna',
  secondName: 'Maria',
  surname: 'Wrońska',
  motherName: 'Barbara',
  fatherName: 'Stefan',
  birthDate: '1986-04-12',
  birthPlace: 'Kraków',
  pesel: home.taxNumber.number,
  nip: profile.corporate ? profile.taxNumber.number : null,
  sex: 'K',
  nationality: 'PL',
  email: 'joanna.wronska@poczta.example',
  phone1: '555100247',
  phoneSms: '555100247',
  ...address('adr', home),
  ...address('adk', profile),
  idNumber: 'DLP470047',
  documentNumber: 'DLP470047',
  documentType: 'dowód osobisty',
});

/** Logins of the weeks before this bank was started; one in twenty failed. */
function earlierLogins(founded: string): Login[] {
  return Array.from({ length: 40 }, (_, index) => {
    const day = addDays(founded, -index - 1);
    const random = new Random(`login ${day}`);
    const time = `${random.whole(10, 22)}:${random.whole(10, 59)}:${random.whole(10, 59)}`;
    return { date: moment(day, time), success: !random.chance(0.05), ip: `192.0.2.${random.whole(10, 60)}` };
  });
}

export function userRoutes(app: BankApp, core: Core): void {
  const { data } = core.state;

  app.get('/restapi/user', (c) => {
    const { profile } = worldOf(core, c);
    const home = [...core.worlds.values()][0]!.profile;
    return answer({ client: person(profile, home), user: person(home, home) });
  });

  app.get('/restapi/user/bank', () =>
    answer({
      bank: {
        name: bankSettings.name,
        city: 'Kraków',
        street: 'ul. Lipowa 47',
        code: '30-702',
        phone: '+48 12 000 47 00',
        email: 'kontakt@banklipowy.example',
      },
      department: {
        name: 'Oddział Kraków',
        email: 'oddzial11@banklipowy.example',
        fax: '12 000 47 99',
        place: 'Kraków',
        departmentNumber: 11,
        phone: '12 000 47 11',
        street: 'ul. Lipowa 47',
      },
    }),
  );

  app.get('/restapi/user/login_history', (c) => {
    const logins = [...[...data.logins].reverse(), ...earlierLogins(data.founded)];
    return listAnswer(
      'orders',
      logins.filter(({ date }) => date.slice(0, 10) <= today()),
      c.var.record.query,
    );
  });
}
