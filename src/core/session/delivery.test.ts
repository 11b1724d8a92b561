import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { customer } from '../../../test/changes/change.ts';
import { unproven } from '../../../test/changes/unproven.ts';
import { FastTime } from '../../../test/fastTime.ts';
import { openPayersWorld } from '../../../test/world.ts';
import { fetchBlikCode, finishBlikActivation } from '../../api/blik.ts';
import { confirmActivation } from '../../api/device.ts';
import { confirmAuthorization, finishAuthorization, startAuthorization } from '../../api/signing.ts';
import type { RecordClass } from '../../registry/record.ts';

let time: FastTime;
beforeAll(async () => {
  customer.world = await openPayersWorld();
  customer.pins = [customer.world.bank.customer.pin];
  time = new FastTime();
});
afterAll(async () => {
  time.stop();
  await customer.world.close();
});

describe.each(unproven)('$name', ({ method, path, open }) => {
  it.each([
    ['is lost before the bank has the request', 'cut-before', 0],
    ['is lost after the bank has acted', 'cut-after', 0],
    ['is lost, and the bank acts some seconds later', 'cut-after', 6],
  ] as const)('whose answer %s is done once, and he reads what holds', async (_, kind, bookingDelay) => {
    const { bank } = customer.world;
    bank.manners.bookingDelay = 0;
    const { tell, isDone, countDone } = await time.until(open());
    bank.fail({ kind, method, path });
    bank.manners.bookingDelay = bookingDelay;
    await time.until(tell());
    await time.pass(20);
    const isLost = kind === 'cut-before';
    expect([isDone(), await time.until(countDone())]).toEqual(isLost ? [false, 0] : [true, 1]);
    if (isLost) await time.until(tell());
    expect([isDone(), await time.until(countDone())]).toEqual([true, 1]);
  });
});

/** Other ways on when their answers get lost. */
const others: unknown[] = [
  // Signing asks what became of it.
  startAuthorization,
  finishAuthorization,
  confirmAuthorization,
  finishBlikActivation,
  // The next try finds the phone active.
  confirmActivation,
  // Nobody can pay with a code that nobody has seen.
  fetchBlikCode,
];

it('nothing else takes effect without a proof', () => {
  const api = import.meta.glob<Record<string, unknown>>(['../../api/*.ts', '!**/*.test.ts'], { eager: true });
  const members = Object.assign({}, ...Object.values(api)) as Record<string, unknown>;
  const opensProof = (call: unknown) => {
    const answer = /create\([^)]*?(\w+)\)/.exec(String(call))?.[1] ?? '';
    return (members[answer] as Partial<RecordClass> | undefined)?.schema?.byKey.has('authorization');
  };
  const known = [...others, ...unproven.map(({ call }) => call)];
  const writing = Object.values(members).filter((call) => String(call).includes('.setWrites()'));
  expect(writing.length).toBeGreaterThan(known.length);
  expect(writing.filter((call) => !known.includes(call) && !opensProof(call))).toEqual([]);
});
