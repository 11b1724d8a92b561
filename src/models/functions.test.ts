import { describe, expect, it } from 'vitest';
import { aclResources, parseAclActions } from './acl.ts';
import { MobileAuthorization } from './authorization.ts';
import { PayloadItem, parseAgentBrowser } from './payload.ts';
import { maskEmail, UserDataModel } from './personalData.ts';
import { rewsPath } from './rews.ts';
import { AppVersionsModel, versionNumber } from './system.ts';
import { LoginStatusResponse, ProfileSettingsModel } from './user.ts';

describe('versions', () => {
  const versions = new AppVersionsModel({ minAndroidVersion: '1.10.0', minIOSVersion: '2.0.0+3' });

  it.each([
    ['google_play', '1.9.9+120', true],
    ['google_play', '1.10.0', false],
    ['app_store', '2.0.0', false],
  ])('%s with %s: update required %s', (store, installed, required) => {
    expect(versions.isUpdateRequired(store, installed)).toBe(required);
  });

  it('fails for an unknown store, a missing minimum and other forms', () => {
    expect(() => versions.isUpdateRequired('toString', '1.0.0')).toThrow('No such store supported toString');
    expect(() => versions.isUpdateRequired('app_gallery', '1.0.0')).toThrow('Invalid version format');
    for (const text of ['1.2', '1.2.3.4', '1.2.x', ''])
      expect(() => versionNumber(text)).toThrow(`got: ${text}`);
  });
});

describe('personal data', () => {
  it.each([
    [{ adrStreet: 'Polna', adrZipCode: '00-950', adrPlace: 'Warszawa' }, 'ul. Polna, 00-950 Warszawa'],
    [{ adrStreet: 'Polna', adrPlace: 'Warszawa' }, 'ul. Polna Warszawa'],
    [{ adrStreet: '', adrZipCode: '00-950', adrPlace: 'Warszawa' }, '00-950 Warszawa'],
    [{ adrStreet: 'Polna' }, 'ul. Polna'],
    [{}, ''],
  ])('writes the address of %o', (values, address) => {
    expect(new UserDataModel(values).address).toBe(address);
  });

  it('shows numbers in part', () => {
    const user = new UserDataModel({ pesel: '12345678901', phone1: '600700800', idNumber: 'ABC12' });
    expect([user.maskedPesel, user.maskedPhone, user.maskedIdNumber, user.maskedEmail]).toEqual([
      '1234*****01',
      '600***800',
      'ABC12',
      null,
    ]);
  });

  it.each([
    ['jan.kowalski@poczta.com.pl', 'ja********ki@p****a.com.pl'],
    ['jankowalski@localhost', 'ja*******ki@l*******t'],
    ['a@b@c.pl', 'a@****pl'],
    ['', ''],
  ])('masks %s', (email, masked) => {
    expect(maskEmail(email)).toBe(masked);
  });
});

describe('profiles', () => {
  const profiles = (count: number) =>
    new Map(Array.from({ length: count }, (_, i) => [`m${i}`, `Profil ${i}`]));

  it('gives ten new profiles ten colours and keeps them', () => {
    const answer = { modulo: profiles(10), defaultModulo: 'm0', rewsCycle: 60 };
    const first = ProfileSettingsModel.fromLogin(answer, 'm3', null);
    expect(new Set(first.colors?.values()).size).toBe(10);
    expect([first.currentModulo, first.name]).toEqual(['m3', 'Profil 3']);

    const second = ProfileSettingsModel.fromLogin({ ...answer, modulo: profiles(12) }, 'm0', first);
    expect([...second.colors!].slice(0, 10)).toEqual([...first.colors!]);
    expect(second.colors?.size).toBe(12);
  });

  it('can leave no profile active', () => {
    const user = new ProfileSettingsModel({ modulo: profiles(2), currentModulo: 'm1', name: 'Profil 1' });
    expect(user.withCurrent(null)).toMatchObject({ currentModulo: null, name: null, modulo: profiles(2) });
  });

  it.each([
    [{ numberOfTry: 5, maxNumberOfTry: 5 }, true],
    [{ numberOfTry: 4, maxNumberOfTry: 5 }, false],
    [{}, false],
  ])('%o: blocked %s', (values, blocked) => {
    expect(new LoginStatusResponse(values).isBlocked).toBe(blocked);
  });
});

describe('pending authorizations', () => {
  it('reads times in seconds and in milliseconds', () => {
    const authorization = new MobileAuthorization({
      createDate: 1_700_000_000,
      expirationDate: 1_700_000_060_000,
    });
    expect([authorization.createdAt, authorization.expiresAt, authorization.answeredAt]).toEqual([
      1_700_000_000_000,
      1_700_000_060_000,
      null,
    ]);
  });

  it('finds the first value of a key, also beside empty entries', () => {
    const authorization = MobileAuthorization.fromJson(
      '{"specification":[null,{"key":"modulo","value":7},{"key":"modulo","value":"8"}],"status":"NEW"}',
    );
    expect([authorization.modulo, authorization.challenge, authorization.statusText]).toEqual([
      '7',
      null,
      '---',
    ]);
  });

  it('knows formats and browsers in any letter case', () => {
    expect(new PayloadItem({ format: 'geo' }).knownFormat).toBe('GEO');
    expect(new PayloadItem({ format: 'html' }).knownFormat).toBeNull();
    expect([parseAgentBrowser('Chrome'), parseAgentBrowser('toString')]).toEqual(['CHROME', null]);
  });
});

it('reads what the bank allows with a product', () => {
  expect(parseAclActions('new,sign, edit,magic')).toEqual(['create', 'sign']);
  expect(parseAclActions(null)).toEqual([]);
  expect([aclResources.size, (aclResources as Set<string>).has('accountsPrivileges')]).toEqual([131, false]);
  expect(rewsPath('ordersStandingsHistory')).toBe('orders-standings-history');
});
