import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import type { Fault } from '../../../bank/index.ts';
import { FastTime } from '../../../test/fastTime.ts';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { LoadedState } from '../../core/bloc/loadState.ts';
import { SendFailedState, SentState } from '../../core/bloc/sendingBloc.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { RestResponseCache } from '../../core/rest/cache.ts';
import { BankMessage, type BankMessageCategory } from '../../models/bankMessages.ts';
import { BankMessageBloc } from './bankMessageBloc.ts';
import { BankMessageReplyBloc } from './bankMessageReplyBloc.ts';
import { BankMessageCategoriesBloc, NewBankMessageBloc } from './newBankMessageBloc.ts';

let world: World;
let messages: readonly BankMessage[];

beforeAll(async () => {
  world = await openCustomersWorld();
  messages = await fetchMessages();
});
afterAll(() => world.close());
beforeEach(() => {
  world.bank.faults.length = 0;
});

async function fetchMessages(): Promise<readonly BankMessage[]> {
  const list = new PagedListBloc(lists.bankMessages());
  await list.reload();
  list.dispose();
  return list.currentState!.list.items;
}

/** After a lost answer the bank is asked for a while. */
async function inFastTime(run: () => Promise<void>): Promise<void> {
  const time = new FastTime();
  await time.until(run()).finally(() => time.stop());
}

/** How many messages of the customer the bank has taken. */
const taken = () => world.bank.ledger.filter(({ kind }) => kind === 'bank-messages').length;
const receipts = () => world.bank.requests.filter(({ path }) => path.endsWith('/received')).length;

async function open(message: BankMessage) {
  const thread = new BankMessageBloc(message);
  await thread.load();
  const reply = new BankMessageReplyBloc(thread);
  const texts = () =>
    thread.currentState instanceof LoadedState
      ? thread.currentState.value.map(({ content }: BankMessage) => content)
      : [];
  return { thread, reply, field: reply.form.controls.message, texts };
}

const ownThread = () => messages.find(({ senderType }) => senderType === 2)!;

it.each([
  ['unread', true, 1],
  ['read', false, 0],
])('tells the bank of a message that was %s', async (_, isNew, times) => {
  const before = receipts();
  await new BankMessageBloc(messages.find(({ received }) => !received === isNew)!).start();
  expect(receipts() - before).toBe(times);
});

it('begins a thread with the message that was opened, once, also when the bank answers none', async () => {
  const { texts } = await open(ownThread());
  expect(texts()).toHaveLength(2);
  expect(texts()[0]).toBe(ownThread().content);
  const alone = new BankMessage({ ...ownThread(), bankMessageId: 1 });
  expect((await open(alone)).texts()).toEqual([alone.content]);
});

/** `isSilent`: the bank does not tell what it has. */
it.each<[string, Fault['kind'], isSilent: boolean, reads: string, taken: number]>([
  ['was taken, but the answer got lost', 'cut-after', false, 'sent', 1],
  ['was never taken', 'cut-before', false, 'failed', 0],
  ['was refused', 'error', false, 'failed', 0],
  ['was taken, which nobody can tell at first', 'cut-after', true, 'failed', 1],
])('an answer that %s reaches the bank once', async (_, kind, isSilent, outcome, times) => {
  const { reply, field, texts } = await open(ownThread());
  const shown = texts().length;
  const before = taken();
  world.bank.fail({ kind, method: 'POST', path: 'bank-messages/*', status: 400 });
  if (isSilent)
    world.bank.fail({ kind: 'error', status: 500, method: 'GET', path: 'bank-messages/*', times: Infinity });
  field.setValue('Dziękuję & <do widzenia>');
  await inFastTime(() => reply.sendMessage());
  world.bank.faults.length = 0;
  expect([taken() - before, field.value]).toEqual([
    times,
    outcome === 'sent' ? null : 'Dziękuję & <do widzenia>',
  ]);
  expect(reply.currentState).toBeInstanceOf(outcome === 'sent' ? SentState : SendFailedState);

  // The same words again are another message only once the first has arrived.
  field.setValue('Dziękuję & <do widzenia>');
  await reply.sendMessage();
  expect(reply.currentState).toBeInstanceOf(SentState);
  expect([taken() - before, texts().length - shown]).toEqual(outcome === 'sent' ? [2, 2] : [1, 1]);
});

describe('a new message', () => {
  const content = 'Proszę o nową kartę.';
  let categories: readonly BankMessageCategory[];
  beforeAll(async () => {
    const offered = new BankMessageCategoriesBloc();
    await offered.fetchCategories();
    categories = (offered.currentState as LoadedState<typeof categories>).value;
  });

  async function write(fault?: Fault['kind']) {
    const bloc = new NewBankMessageBloc(categories);
    bloc.form.setValue({ title: 'Karta', content });
    if (fault) world.bank.fail({ kind: fault, method: 'POST', path: 'bank-messages' });
    await inFastTime(() => bloc.sendMessage());
    return bloc;
  }

  it('whose answer got lost is not taken for an older one with the same words', async () => {
    const before = taken();
    await write();
    const lost = await write('cut-before');
    expect([lost.currentState?.constructor, taken() - before]).toEqual([SendFailedState, 1]);
    await lost.sendMessage();
    expect([lost.currentState?.constructor, taken() - before]).toEqual([SentState, 2]);
    expect((await write('cut-after')).currentState).toBeInstanceOf(SentState);
    expect(taken() - before).toBe(3);
  });

  it.each([
    ['arrives', undefined, SentState],
    ['is not known to have arrived when its answer is lost as well', 'cut-after', SendFailedState],
  ] as const)('%s while the list of messages fails', async (_, fault, outcome) => {
    const before = taken();
    RestResponseCache.invalidateResource('bank-messages');
    world.bank.fail({ kind: 'error', status: 500, method: 'GET', path: 'bank-messages' });
    const { currentState, form } = await write(fault);
    expect([currentState?.constructor, taken() - before]).toEqual([outcome, 1]);
    expect(form.value.content).toBe(content);
  });
});
