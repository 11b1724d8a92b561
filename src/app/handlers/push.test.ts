import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AppContext, appContext } from '../../core/appContext.ts';
import { type LogRecord, logRecords } from '../../core/log.ts';
import { PushMessageState } from '../../core/phone/pushBloc.ts';
import { keepUntilRead } from '../../core/session/unreadOutcome.ts';
import { countAsOpen, isAuthorizationOpen } from '../../features/approvals/openApprovals.ts';
import { pushTarget } from '../pushTargets.ts';
import { routePushMessage } from './push.ts';

const open = vi.fn();
const targets = {
  ORDERS: pushTarget({ ids: ['orderId'], open }),
  NEWS: pushTarget({ ids: [], open }),
  QUESTIONS: pushTarget({
    ids: ['signId'],
    waits: true,
    isOpen: ({ ids }) => isAuthorizationOpen(ids.signId),
    open,
  }),
};

beforeEach(() => {
  Object.assign(appContext(), new AppContext(), { started: true, activated: true });
});
afterEach(() => open.mockReset());

const receive = (category: string | null, data = {}) =>
  routePushMessage(new PushMessageState('onResume', category, new Map(Object.entries(data))), targets);

it('opens what a message is about, also without a login', async () => {
  await receive('ORDERS', { orderId: '900123', modulo: '31207', other: 5 });
  expect(open).toHaveBeenCalledExactlyOnceWith({
    event: 'onResume',
    ids: { orderId: 900123 },
    data: new Map([
      ['orderId', '900123'],
      ['modulo', '31207'],
    ]),
    isLate: false,
  });
});

it.each([undefined, '', '12/../7', '-1', '1e3', '1'.repeat(16), 12])(
  'opens nothing for the id %j',
  async (orderId) => {
    await expect(receive('ORDERS', { orderId })).rejects.toThrow('orderId');
    expect(open).not.toHaveBeenCalled();
  },
);

it.each([
  ['a category that nobody knows, with a warning', 'secret', {}, ['WARNING']],
  ['one that is the name of something else', 'toString', {}, ['WARNING']],
  ['a message without a category, with a warning', null, {}, ['WARNING']],
  ['a customer whom the phone has forgotten', 'NEWS', { activated: false }, []],
  ['a customer who is blocked', 'NEWS', { isBlocked: true }, []],
])('passes over %s', async (_, category, context, levels) => {
  const heard: LogRecord[] = [];
  const log = logRecords.subscribe((record) => heard.push(record));
  Object.assign(appContext(), context);
  await receive(category);
  log.unsubscribe();
  expect(open).not.toHaveBeenCalled();
  expect(heard.map(({ level }) => level)).toEqual(levels);
  expect(JSON.stringify(heard)).not.toContain('secret');
});

it('does not put a question to a customer who has yet to read what became of his payments', async () => {
  const readings = [keepUntilRead(), keepUntilRead()];
  const opened = receive('QUESTIONS', { signId: '7' });
  for (const hasRead of readings) {
    await Promise.resolve();
    expect(open).not.toHaveBeenCalled();
    hasRead();
  }
  await opened;
  expect(open).toHaveBeenCalledOnce();
});

it('puts a question once that is announced twice while something else is decided', async () => {
  const hasRead = keepUntilRead();
  open.mockImplementation(async ({ ids }) => void countAsOpen(ids.signId));
  const announced = [receive('QUESTIONS', { signId: '8' }), receive('QUESTIONS', { signId: '8' })];
  hasRead();
  await Promise.all(announced);
  expect(open).toHaveBeenCalledOnce();
});

it('puts questions that have waited one after the other', async () => {
  const answers: (() => void)[] = [];
  open.mockImplementation(() => new Promise<void>((resolve) => answers.push(resolve)));
  const hasRead = keepUntilRead();
  const announced = [receive('QUESTIONS', { signId: '9' }), receive('QUESTIONS', { signId: '10' })];
  hasRead();
  await expect.poll(() => answers).toHaveLength(1);
  answers[0]!();
  await announced[0];
  await expect.poll(() => answers).toHaveLength(2);
  answers[1]!();
  await announced[1];
});

it('opens nothing about a question that an open page puts already', async () => {
  const close = countAsOpen(7);
  await receive('QUESTIONS', { signId: '7' });
  expect(open).not.toHaveBeenCalled();
  close();
  await receive('QUESTIONS', { signId: '7' });
  expect(open).toHaveBeenCalledOnce();
});
