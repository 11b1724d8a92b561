import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { FastTime } from '../../../test/fastTime.ts';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { preparePublicKeyRemoval } from '../../api/device.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { endEarlierDoubt, findEarlierDoubt, noteSent, readEarlierDoubts } from '../../core/session/doubts.ts';
import { LostAnswerError } from '../../core/settings/change.ts';
import { AuthBloc } from '../login/authBloc.ts';
import { confirmWithPin } from '../settings/security/confirmWithPin.ts';

let world: World;
let time: FastTime;

/** Each test begins with a change whose first answer has got lost. */
beforeEach(async () => {
  world = await openCustomersWorld();
  time = new FastTime();
  world.bank.fail({ kind: 'cut-before', path: 'authorization/*/finish' });
  await expect(time.until(change())).rejects.toThrow(LostAnswerError);
});
afterEach(async () => {
  await time.until(logOut());
  await time.pass(60);
  time.stop();
  await world.close();
});

const logOut = () => blocProvider.get(AuthBloc).logout();

const change = (to = 'off') =>
  confirmWithPin(world.bank.customer.pin)({
    of: 'the key',
    to,
    request: () => preparePublicKeyRemoval('login'),
  });

/** How many authorizations the bank has opened. */
const opened = () => world.bank.requests.filter(({ path }) => path.endsWith('/prepare')).length;

it('the same again is the same authorization', async () => {
  expect(await time.until(change())).toBe(true);
  expect(opened()).toBe(1);
});

it('the same begins anew where the bank no longer knows the first, whatever its reason', async () => {
  world.bank.fail({ kind: 'error', status: 404, path: 'authorization/*/start' });
  expect(await time.until(change())).toBe(true);
  expect(opened()).toBe(2);
});

it('another one waits, and is not sent for who logs in anew meanwhile', async () => {
  const other = expect(change('on')).rejects.toThrow(LostAnswerError);
  await time.pass(2);
  await time.until(logOut());
  await time.until(world.logIn());
  await time.until(other);
  expect(opened()).toBe(1);
});

describe('one that follows a restart', () => {
  beforeEach(async () => {
    await time.until(logOut());
    await time.pass(60);
    noteSent(world, { answer: 'awaited', authorization: { type: 1, id: 1 }, text: 'Nie wiemy.' });
    while (findEarlierDoubt() === null) await time.until(readEarlierDoubts());
    void endEarlierDoubt(findEarlierDoubt()!);
    noteSent(world, null);
    await time.until(world.logIn());
  });

  it('waits until the bank can no longer be at work on what was sent before it', async () => {
    const changed = change();
    await time.pass(15);
    expect(opened()).toBe(1);
    expect(await time.until(changed)).toBe(true);
    expect(opened()).toBe(2);
  });

  it('is not sent for who logs in anew meanwhile', async () => {
    const changed = expect(change()).rejects.toThrow('The session has ended.');
    await time.pass(2);
    await time.until(logOut());
    await time.until(world.logIn());
    await time.until(changed);
    expect(opened()).toBe(1);
  });
});

it('nothing of it stays in memory after the session: it may hold a PIN', async () => {
  await time.until(logOut());
  await time.pass(60);
  await time.until(world.logIn());
  expect(await time.until(change())).toBe(true);
  expect(opened()).toBe(2);
});
