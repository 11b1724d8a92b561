import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RewsVersions } from '../../models/rews.ts';
import { ProfileSettingsModel } from '../../models/user.ts';
import { installHost } from '../../platform/host.ts';
import { appContext } from '../appContext.ts';
import { blocProvider } from '../bloc/blocProvider.ts';
import { RestResponse } from '../rest/restResponse.ts';
import { send } from '../rest/send.ts';
import { RewsService, watchResources } from './rewsService.ts';

vi.mock('../rest/send.ts', () => ({ send: vi.fn() }));

const service = blocProvider.get(RewsService);
let kept: Map<string, string>;
let phoneIsBusy: Promise<unknown> | undefined;
let reloads: string[];
let stopWatching: () => void;

const bankHas = (versions: Record<string, number>) =>
  vi.mocked(send).mockImplementation(async () => {
    const data = new RewsVersions({ rews: new Map(Object.entries(versions)) });
    return new RestResponse({ data });
  });

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(send).mockReset();
  kept = new Map([
    ['default_StorageKey.ATMS', '[]'],
    ['default_StorageKey.DEPARTMENTS', '[]'],
  ]);
  installHost({
    on: () => () => {},
    call: async (_, method, args) => {
      const { key, value } = args as { key: string; value: string };
      if (method === 'read') return kept.get(key) ?? null;
      if (method === 'write') {
        await phoneIsBusy;
        kept.set(key, value);
      }
      if (method === 'remove') kept.delete(key);
      return true;
    },
  });
  appContext().user = new ProfileSettingsModel({ currentModulo: '71', rewsCycle: 30 });
  appContext().loggedIn = true;
  reloads = [];
  const stops = (['atms', 'departments', 'bankNews', 'cards'] as const).map((resource) =>
    watchResources([resource], () => reloads.push(resource)),
  );
  stopWatching = () => {
    for (const stop of stops) stop();
  };
});

afterEach(() => {
  service.stop();
  stopWatching();
  vi.useRealTimers();
});

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);

it('tells what changed since this profile last looked, also before this start', async () => {
  bankHas({ atms: 3, departments: 5 });
  service.start();
  await seconds(1);
  expect(reloads).toEqual([]);
  expect(kept.get('default_71_last_rews')).toBe('{"atms":3,"departments":5}');

  service.stop();
  bankHas({ atms: 4, departments: 5, bankNews: 1, unheardOf: 7 });
  service.start();
  await seconds(1);
  expect(reloads.sort()).toEqual(['atms', 'bankNews']);
  expect([...kept.keys()].filter((key) => key.includes('StorageKey'))).toEqual([
    'default_StorageKey.DEPARTMENTS',
  ]);

  appContext().user = new ProfileSettingsModel({ currentModulo: '72' });
  service.start();
  await seconds(1);
  expect(reloads).toHaveLength(2);
});

it('finds a change again after a check that failed', async () => {
  bankHas({ cards: 1 });
  service.start();
  await seconds(1);
  vi.mocked(send).mockRejectedValue(new RestResponse());
  await seconds(30);
  bankHas({ cards: 2 });
  await seconds(30);
  expect(reloads).toEqual(['cards']);
});

it('tells what has changed while the customer was away, though he left just after the first check', async () => {
  phoneIsBusy = new Promise((resolve) => setTimeout(resolve, 10));
  bankHas({ cards: 1 });
  service.start();
  await seconds(0.005);
  service.stop();
  bankHas({ cards: 2 });
  service.start();
  await seconds(1);
  expect(reloads).toEqual(['cards']);
});

it('takes all for changed after a first check that failed: nobody knows what has', async () => {
  vi.mocked(send).mockRejectedValue(new RestResponse());
  service.start();
  await seconds(1);
  bankHas({ cards: 2 });
  await seconds(30);
  expect(reloads).toEqual(['cards']);
});

it('looks once in each period, and no more once it was stopped, however often it was started', async () => {
  bankHas({});
  service.start();
  service.start();
  await seconds(95);
  expect(send).toHaveBeenCalledTimes(4);
  service.start();
  service.stop();
  await seconds(300);
  expect(send).toHaveBeenCalledTimes(4);
});

/** The seconds from now at which the bank is asked; it answers after as many. */
function bankTakes(...times: number[]): number[] {
  const start = Date.now();
  const asked: number[] = [];
  vi.mocked(send).mockImplementation(async () => {
    asked.push(Math.round((Date.now() - start) / 1000));
    await new Promise((resolve) => setTimeout(resolve, (times.shift() ?? 0) * 1000));
    return new RestResponse({ data: new RewsVersions({ rews: new Map() }) });
  });
  return asked;
}

it('looks at once and soon again after a signature, which many banks book late, then as before', async () => {
  const asked = bankTakes();
  service.start();
  await seconds(10);
  service.followBooking();
  await seconds(95);
  expect(asked).toEqual([0, 10, 13, 18, 30, 50, 80]);
  service.followBooking();
  await seconds(1);
  appContext().loggedIn = false;
  service.stop();
  // The customer may pay with BLIK before he logs in.
  service.followBooking();
  await seconds(5);
  expect(asked).toHaveLength(8);
  appContext().loggedIn = true;
  service.start();
  await seconds(40);
  expect(asked.slice(8)).toEqual([111, 114, 126, 146]);
});

it('never asks twice at once, and waits only so long for an answer', async () => {
  const asked = bankTakes(0, 2, 60);
  service.start();
  await seconds(30);
  service.followBooking();
  service.followBooking();
  await seconds(25);
  expect(asked).toEqual([0, 30, 32, 47, 50]);
});
