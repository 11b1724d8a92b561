import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { PageStateContent, PageStateError } from '../../core/lists/pageState.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { delay } from '../../core/timing.ts';
import { accountBloc } from './accountBloc.ts';
import { AccountListBloc } from './accountListBloc.ts';

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());
beforeEach(() => {
  world.bank.requests.length = 0;
});

it('shows an error when there are no accounts to show, and both parts after the retry', async () => {
  // As after the tries of a whole session.
  Object.assign(accountBloc(), { failures: 2 });
  const list = new AccountListBloc();
  world.bank.fail({ kind: 'late', path: 'accounts' });
  world.bank.fail({ kind: 'error', status: 400, message: 'Zajęte.', path: 'accounts' });
  await list.loadNextPageIfAllowed();
  expect(list.currentState).toBeInstanceOf(PageStateError);
  await list.loadNextPage();
  expect(list.currentState).toBeInstanceOf(PageStateContent);
  const { items, sums } = list.currentState!.list;
  expect(items.map(({ friendlyName }) => friendlyName)).toEqual([
    'Konto osobiste',
    'Oszczędności',
    'Konto w euro',
  ]);
  expect(sums.map(({ currency }) => currency)).toEqual(['PLN', 'EUR']);
  expect(world.bank.requests).toHaveLength(3);

  const summary = [{ currency: 'PLN', availableAmount: '12,50' }];
  world.bank.fail({ kind: 'answer', json: { summary }, path: 'accounts' });
  await list.reload();
  expect(list.currentState!.list).toMatchObject({ items, sums: [{ amount: 12.5 }] });

  world.bank.requests.length = 0;
  void accountBloc().load();
  await expect.poll(() => world.bank.requests).toHaveLength(2);
  await expect.poll(() => list.currentState).toBeInstanceOf(PageStateContent);
  list.dispose();
});

it('shows the sums of the last of two changes in a row on a slow connection', async () => {
  let sums = 0;
  world.phoneAnswers('send', ({ url }, options) => {
    if (!String(url).includes('/accounts?filters=')) return undefined;
    const summary = [{ currency: 'PLN', availableAmount: `${++sums}` }];
    return delay(200).then(() => {
      options?.onPart?.({ status: 200, reason: '', headers: [['Content-Type', 'application/json']] });
      options?.onPart?.(new TextEncoder().encode(JSON.stringify({ summary })));
      return null;
    });
  });
  const list = new AccountListBloc();
  await list.reload();
  for (const asked of [2, 3]) {
    void blocProvider.get(RewsService).updateRews('accounts');
    await expect.poll(() => sums).toBe(asked);
  }
  await expect.poll(() => list.currentState).toBeInstanceOf(PageStateContent);
  expect(list.currentState!.list.sums).toMatchObject([{ amount: 3 }]);
  list.dispose();
});
