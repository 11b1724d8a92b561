import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { RestRequest } from '../../api/restRequest.ts';
import { BankConnectionProfile } from '../../models/bank.ts';
import { HostError } from '../../platform/host.ts';
import { encodeJson } from '../../registry/json.ts';
import { appContext } from '../appContext.ts';
import { send } from '../rest/send.ts';
import { appStorage, StorageKey } from '../storage.ts';
import { followBank, refreshBank } from './bankConnection.ts';

let world: World;

followBank();
vi.useFakeTimers({ toFake: ['performance'] });
beforeEach(async () => {
  world = await openCustomersWorld();
  world.bank.requests.length = 0;
});
afterEach(async () => {
  await world.close();
});

const ask = () =>
  send(RestRequest.create('accounts', 'text').setCacheEnabled(false)).then(
    () => 'reached',
    ({ exception }) => exception.code,
  );

/** The bank is elsewhere, or shows another certificate, from now on; the configuration service knows it. */
function change(code: string): void {
  const { uri, identifier, login, password, cert } = appContext().bank!.api!;
  const [moved, renewed] = [uri!.replace('localhost', '127.0.0.1'), `The new one:\n${cert}`];
  world.phoneAnswers('send', ({ url, certificate }) => {
    if (String(url).includes('/mobile-banks/')) return undefined;
    const isFound = code === 'certificate' ? certificate === renewed : String(url).includes(moved);
    return isFound ? undefined : Promise.reject(new HostError(code, 'Not there.'));
  });
  world.bank.fail({
    kind: 'answer',
    path: 'mobile-banks/47',
    json: {
      bankIdentifier: identifier,
      bankIp: code === 'certificate' ? uri : moved,
      bankLogin: login,
      bankPassword: password,
      bankCertKeyPem: code === 'certificate' ? renewed : cert,
    },
  });
}

it.each(['connection', 'timeout', 'certificate'])(
  'after a failure for the reason "%s" the session goes on where the bank is now',
  async (code) => {
    const { authToken } = appContext();
    change(code);
    vi.advanceTimersByTime(9000);
    expect([await ask(), await ask()]).toEqual([code, code]);
    expect(world.bank.requests, 'the service is asked every 10 seconds at most').toEqual([]);
    vi.advanceTimersByTime(1000);
    expect(await ask()).toBe(code);
    await expect.poll(ask).toBe('reached');
    expect(appContext().authToken).toBe(authToken);
    const kept = await appStorage.read(StorageKey.BANK, BankConnectionProfile);
    expect(encodeJson(kept), 'the next start knows it, too').toBe(encodeJson(appContext().bank));
  },
);

it('an answer that comes when the phone has forgotten the customer changes nothing', async () => {
  change('connection');
  const answered = refreshBank();
  appContext().forgetCustomer();
  await answered;
  expect(appContext().bank).toBeNull();
});
