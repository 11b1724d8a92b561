import { afterAll, beforeAll, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { LoadedState } from '../../core/bloc/loadState.ts';
import { RestRequestHooks } from '../../core/rest/requestHooks.ts';
import { RegulationsBloc } from './regulationsBloc.ts';

const instantTransfer = 10;

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());

it('asks once ahead of the customer’s choice, and again after a failure', async () => {
  const countAsked = () =>
    world.bank.requests.filter(({ path }) => path.endsWith(`/${instantTransfer}`)).length;
  world.bank.fail({ kind: 'error', status: 500, path: 'regulations/*/*' });
  const failed: boolean[] = [];
  RestRequestHooks.installErrorHook(async ({ quiet }) => void failed.push(quiet));
  const regulations = new RegulationsBloc();
  regulations.askAhead(instantTransfer);
  await expect.poll(() => failed, { message: 'no maintenance covers the form' }).toEqual([true]);
  expect(countAsked()).toBe(1);
  await regulations.showByReferenceType(instantTransfer);
  for (const asked of [2, 2]) {
    await regulations.showByReferenceType(instantTransfer);
    expect(regulations.currentState).toBeInstanceOf(LoadedState);
    expect(countAsked()).toBe(asked);
  }
  await regulations.fetchByReferenceType(instantTransfer);
  expect(countAsked()).toBe(3);
});
