/** Logging in with the PIN, against the same calls made one after the other by something that does nothing else. */
import { BankClient } from '../../bank/client.ts';
import { appBloc } from '../../src/core/appBloc.ts';
import { AuthBloc } from '../../src/features/login/authBloc.ts';
import { openWorld } from '../../test/world.ts';
import { type Measurement, timeOf } from './measurement.ts';

export async function login(): Promise<Measurement[]> {
  const world = await openWorld();
  const { bank } = world;
  await appBloc().start({ retries: 0 });
  await world.activate();
  const bare = new BankClient(bank);
  await bare.activate(bank.issueActivationCode());

  /** What an earlier login began must not run on into the next measurement. */
  const rest = async () => {
    let before: number;
    do {
      before = bank.requests.length;
      await pause(100);
    } while (bank.requests.length > before || bank.requests.some(({ ended }) => ended === null));
  };
  let auth: AuthBloc;
  const logIn = () => auth.loginWithPin(bank.customer.pin);
  const between = async () => {
    await rest();
    await auth?.logout({ informBank: false });
    await rest();
    // A new `AuthBloc` has asked the bank for nothing ahead.
    auth = new AuthBloc();
  };
  const loadEverything = async () => {
    const first = bank.requests.length;
    await logIn();
    while (bank.requests.slice(first).filter(({ ended }) => ended !== null).length < 7) await pause(0);
  };
  const allCalls = async () => {
    await bare.logIn();
    for (const path of ['system/features', 'acl', 'settings', 'rews/full']) await bare.get(path);
    await bare.call('PUT', '/restapi/mobile-devices/push', { body: { fcmId: 'x', providerType: 'GMS' } });
  };

  const toNextScreen =
    (await timeOf(logIn, { between })) / (await timeOf(() => bare.logIn(), { between: rest }));
  const toAllData = (await timeOf(loadEverything, { between })) / (await timeOf(allCalls, { between: rest }));
  await between();
  await world.close();
  const against = 'against the bare calls';
  return [
    {
      name: `Login, from the last digit to the next screen, ${against}`,
      value: toNextScreen,
      unit: '×',
      aim: 1.5,
    },
    {
      name: `Login, until all that a session needs is loaded, ${against}`,
      value: toAllData,
      unit: '×',
      aim: 1.5,
    },
  ];
}

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
