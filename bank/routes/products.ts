import type { BankApp, BankContext, Core } from '../core.ts';
import { answer, BankError, bodyOf, noContent, worldOf } from '../core.ts';
import { plansOf } from '../data/accounts.ts';
import { type CardPlan, cardHistory, cardStatements, cardsOf } from '../data/cards.ts';
import { today } from '../data/days.ts';
import { depositRecords, monthlyStatements } from '../data/deposits.ts';
import { loanRecords } from '../data/loan.ts';
import { amountText } from '../data/numbers.ts';
import { loanStart, type World } from '../data/world.ts';
import { Decimal } from '../json.ts';
import { listAnswer, parseQuery, runQuery } from '../query.ts';
import { pdfAnswer } from './documents.ts';

/** The bank keeps two years of statements. */
const statementMonths = 24;

function cardOf(world: World, c: BankContext): CardPlan {
  const card = cardsOf(world.profile).find(({ cardId }) => cardId === Number(c.req.param('cardId')));
  if (!card) throw new BankError(404, 'Nie znaleziono karty.');
  return card;
}

export function productRoutes(app: BankApp, core: Core): void {
  const loan = (world: World) =>
    world.profile.corporate
      ? { credits: [], schedules: [], tranches: [], history: [] }
      : loanRecords(world.profile, loanStart(core.state.data.founded), today());
  const deposits = (world: World) => depositRecords(world.profile, core.state.data.founded, today());
  const list = (path: string, key: string, rows: (world: World, c: BankContext) => object[]): void => {
    app.get(`/restapi/${path}`, (c) => listAnswer(key, rows(worldOf(core, c), c), c.var.record.query));
  };

  list('cards', 'cards', (world) => world.cards());
  list('cards-history', 'cardsHistory', (world) =>
    cardsOf(world.profile).flatMap((card) => cardHistory(card, world.cardOperations(card))),
  );
  list('cards-holds', 'cardsHolds', (world) => world.holds);
  const statementsOf = (world: World, card: CardPlan) =>
    cardStatements(card, world.cardOperations(card).reverse(), today(), statementMonths);
  list('cards/:cardId/statements', 'results', (world, c) => statementsOf(world, cardOf(world, c)));
  list('credits', 'credits', (world) => loan(world).credits);
  list('credits-history', 'creditsHistory', (world) => loan(world).history.reverse());
  list('credits-schedules', 'creditsSchedules', (world) => loan(world).schedules);
  list('credits-tranches', 'creditsTranches', (world) => loan(world).tranches);
  list('deposits', 'deposits', deposits);
  list('deposits-statements', 'statements', (world) =>
    deposits(world).flatMap((deposit) => monthlyStatements(deposit, today(), 5)),
  );
  list('statements', 'statements', (world) =>
    plansOf(world.profile).flatMap(({ accountId }) =>
      monthlyStatements({ accountId }, today(), statementMonths),
    ),
  );
  list('accounts/pending-operations/:accountId', 'pendingOperations', (world, c) => {
    const cards = cardsOf(world.profile).filter(
      ({ account }) => account.accountId === Number(c.req.param('accountId')),
    );
    return world.holds
      .filter((hold) => cards.some(({ cardId }) => cardId === hold.cardId))
      .map(({ cardHoldId, dateTransaction, operationType, amount, currency, holdDescription }) => ({
        cardHoldId,
        dateTransaction,
        operationType,
        amount,
        currency,
        sellerName: holdDescription,
        type: 'Blokada kartowa',
      }));
  });

  app.get('/restapi/resources/:names', (c) => {
    const world = worldOf(core, c);
    const rows: Record<string, () => object[]> = {
      cards: () => world.cards(),
      credits: () => loan(world).credits,
      deposits: () => deposits(world),
    };
    const lists = decodeURIComponent(c.req.param('names'))
      .split(',')
      .map((name) => {
        const make = rows[name];
        if (!make) throw new BankError(404, `Nieznany zasób ${name}.`);
        const { items, count, summary } = runQuery(make(), parseQuery(''));
        return [name, { count, summary, [name]: items }] as const;
      });
    return lists.some(([, { count }]) => count > 0) ? answer(Object.fromEntries(lists)) : noContent();
  });

  app.get('/restapi/cards/:cardId/statements/:statementId', (c) => {
    const world = worldOf(core, c);
    const card = cardOf(world, c);
    const statement = statementsOf(world, card).find(
      ({ statementId }) => statementId === Number(c.req.param('statementId')),
    );
    if (!statement) throw new BankError(404, 'Nie znaleziono wyciągu.');
    return pdfAnswer(core, `Wyciąg: ${card.name}`, [
      ['Karta', card.number],
      ['Numer wyciągu', statement.statementNumber],
      ['Okres', `${statement.startDate} - ${statement.endDate}`],
      ['Saldo początkowe', amountText(statement.balanceOpen.value)],
      ['Saldo końcowe', amountText(statement.balanceClose.value)],
    ]);
  });

  app.get('/restapi/deposits/:depositId/pdf', (c) => {
    const deposit = deposits(worldOf(core, c)).find(
      ({ depositId }) => depositId === Number(c.req.param('depositId')),
    );
    if (!deposit) throw new BankError(404, 'Nie znaleziono lokaty.');
    return pdfAnswer(core, 'Potwierdzenie lokaty', [
      ['Lokata', deposit.depositName],
      ['Numer rachunku', deposit.nrb],
      ['Kwota', amountText(deposit.amount.value)],
      ['Okres', `${deposit.creationDate} - ${deposit.endDate}`],
    ]);
  });

  for (const path of ['statements', 'deposits-statements'])
    app.post(`/restapi/${path}/:statementId/export`, (c) => {
      const { format } = bodyOf(c);
      if (format !== 'pdf') throw new BankError(400, 'Nieobsługiwany format dokumentu.');
      return pdfAnswer(core, 'Wyciąg', [['Numer wyciągu', c.req.param('statementId')]]);
    });

  app.post('/restapi/credits-schedules/download-list', (c) => {
    const { title, header } = bodyOf(c) as { title?: string; header?: { field: string; title: string }[] };
    if (!header?.length) throw new BankError(400, 'Podaj kolumny wydruku.');
    const { items } = runQuery(loan(worldOf(core, c)).schedules, parseQuery(c.var.record.query));
    const cellOf = (row: object, field: string) => {
      const value = (row as Record<string, unknown>)[field];
      return value instanceof Decimal ? value.value.toFixed(2).replace('.', ',') : value;
    };
    const rows = items.map((item, index) =>
      header.map(({ field }) => cellOf({ lp: index + 1, ...item }, field)),
    );
    const lines = [header.map((column) => column.title), ...rows];
    return pdfAnswer(core, title ?? 'Harmonogram', lines, 'harmonogram.pdf');
  });
}
