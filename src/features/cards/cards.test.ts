/*
 * Checks the card lists, the statement download and the sums per day against a simulated bank.
 * Each test sets what the bank answers or uses what it has, loads pages through a real list and
 * reads the list's state.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { PageStateError } from '../../core/lists/pageState.ts';
import { cardStatementActions } from './cardActions.tsx';
import { CardHistoryListBloc } from './cardHistoryListBloc.ts';
import { CardsBloc } from './cardsBloc.ts';

let world: World;

// The tests share one world, opened before the first and closed after the last.
beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());

it('shows debit cards in the currency of their account, and leaves out kinds that it does not know', async () => {
  // Card 1 is tied to an account, from which it gets its currency. Card 3 has no account and ends
  // up with PLN.
  const euro = { accountId: 20114703, cardType: 1 };
  const cards = [
    { cardId: 1, ...euro },
    { cardId: 2, cardType: 3 },
    { cardId: 3, cardType: 2 },
  ];
  // The count says 3 although just two cards will be shown, because the one of type 3 is dropped
  // after the answer is read.
  world.bankAnswers('cards', { count: 3, cards });
  const all = new CardsBloc(lists.debitCards(20114703));
  await all.loadNextPageIfAllowed();
  expect(all.currentState!.list.items.map(({ cardId, currency }) => [cardId, currency])).toEqual([
    [1, 'EUR'],
    [3, 'PLN'],
  ]);

  // When the one card asked for is of the unknown type, the result must be an error and not an
  // empty list.
  world.bankAnswers('cards', { count: 1, cards: [cards[1]] });
  const unknown = new CardsBloc(lists.card(2));
  await unknown.loadNextPageIfAllowed();
  expect(unknown.currentState).toBeInstanceOf(PageStateError);
  for (const bloc of [all, unknown]) bloc.dispose();
});

it('asks anew each time where the bank has put a statement', async () => {
  const statements = new PagedListBloc(lists.cardStatements(4703));
  await statements.loadNextPageIfAllowed();
  const statement = statements.currentState!.list.items[0]!;
  // The first action of the list is the download.
  const [download] = cardStatementActions.actions;
  // The same statement is used for both runs, so a stored answer would show up as a single
  // request.
  for (let i = 0; i < 2; i++) await download!.run(statement);
  // The path proves that the card's id comes from the statement, as the action gets nothing else.
  const asked = world.bank.requests.filter(
    ({ path }) => path === `cards/4703/statements/${statement.statementId}`,
  );
  expect(asked).toHaveLength(2);
  statements.dispose();
});

it('sums up a day once all of its operations are there', async () => {
  // The amount is the day with a minus sign, so `days(12, 11)` gives -12 and -11, and a sum tells
  // which rows went into it.
  const days = (...days: number[]) => days.map((day) => ({ documentDate: `2026-03-${day}`, amount: -day }));
  // Nine rows of the 12th, two of the 11th and one of the 10th, newest first and more than one
  // page.
  let rows: unknown[] = days(12, 12, 12, 12, 12, 12, 12, 12, 12, 11, 11, 10);
  world.bankLists('cards-history', 'cardsHistory', () => ({ rows }));
  const history = new CardHistoryListBloc(4701);
  const sums = () => [13, 12, 11, 10].map((day) => history.daySum(`2026-03-${day}`));
  await history.loadNextPageIfAllowed();
  // The 12th is complete, 9 × -12 = -108, once an older day has followed it. The 11th may go on in
  // the next page, so it has no sum yet.
  expect(sums()).toEqual([null, -108, null, null]);
  await history.loadNextPageIfAllowed();
  // At the end of the list the last days are complete too: 2 × -11 = -22 and -10. The 13th has no
  // rows and stays null rather than 0.
  expect(sums()).toEqual([null, -108, -22, -10]);

  // What cannot be read is of the 13th or of the 12th.
  rows = [...days(13), { amount: 'x' }, ...days(12, 11, 10)];
  // Not awaited yet, so that the next check sees the list in the middle of the reload, when the
  // old sums must still stand.
  const reload = history.reload();
  expect(sums()).toEqual([null, -108, -22, -10]);
  await reload;
  // The unreadable row lies between the 13th and the 12th and could belong to either, so both lose
  // their sum. The 11th and the 10th aren't touched by it.
  expect(sums()).toEqual([null, null, -11, -10]);

  // Three rows of the 12th in PLN, EUR and PLN. Amounts in different currencies can't be added, so
  // that day must have no sum.
  rows = ['PLN', 'EUR', 'PLN'].flatMap((currency) => days(12).map((row) => ({ ...row, currency })));
  rows.push(...days(11));
  await history.reload();
  // The 11th is judged by itself and keeps its -11; the 10th has no rows this time.
  expect(sums(), 'two currencies').toEqual([null, null, -11, null]);
  history.dispose();
});
