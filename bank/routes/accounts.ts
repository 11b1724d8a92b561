import type { BankApp, Core } from '../core.ts';
import { answer, BankError, noContent, worldOf } from '../core.ts';
import type { Operation } from '../data/books.ts';
import type { Day } from '../data/days.ts';
import { amountText } from '../data/numbers.ts';
import { listAnswer, parseQuery } from '../query.ts';
import { pdfAnswer } from './documents.ts';

/** Income and expenses of each day or month, as texts. */
function chartPoints(operations: Operation[], length: number) {
  const periods = new Map<string, { income: number; expenses: number }>();
  for (const { documentDate, amount } of operations) {
    const key = documentDate.slice(0, length);
    const sums = periods.get(key) ?? { income: 0, expenses: 0 };
    if (amount.value > 0) sums.income += amount.value;
    else sums.expenses -= amount.value;
    periods.set(key, sums);
  }
  return [...periods].map(([date, { income, expenses }]) => ({
    amount: (income - expenses).toFixed(2),
    date,
    income: income.toFixed(2),
    expenses: expenses.toFixed(2),
  }));
}

export function accountRoutes(app: BankApp, core: Core): void {
  app.get('/restapi/accounts', (c) =>
    listAnswer('accounts', worldOf(core, c).accounts(), c.var.record.query),
  );

  app.get('/restapi/history', (c) =>
    listAnswer('history', worldOf(core, c).latestHistory(), c.var.record.query),
  );

  app.get('/restapi/history/:accountId/summary', (c) => {
    const { plain, sort } = parseQuery(c.var.record.query);
    const accountId = Number(c.req.param('accountId'));
    const [from, to] = [plain.get('startDate'), plain.get('endDate')] as [Day?, Day?];
    const length = { d: 10, m: 7 }[plain.get('type') ?? ''];
    if (!from || !to || !length) throw new BankError(400, 'Nieprawidłowy zakres dat.');
    const operations = worldOf(core, c)
      .history.all()
      .filter((one) => one.accountId === accountId && one.documentDate >= from && one.documentDate <= to);
    const results = chartPoints(operations, length).sort((first, second) =>
      first.date < second.date ? -1 : 1,
    );
    if (sort[0]?.descending) results.reverse();
    return results.length === 0 ? noContent() : answer({ count: results.length, results });
  });

  app.get('/restapi/history/:decreeId/pdf', (c) => {
    const operation = worldOf(core, c).history.get(c.req.param('decreeId'));
    if (!operation) throw new BankError(404, 'Nie znaleziono operacji.');
    return pdfAnswer(core, 'Potwierdzenie operacji', [
      ['Data operacji', operation.currencyDate],
      ['Data księgowania', operation.documentDate],
      ['Rodzaj operacji', operation.operationType],
      ['Nadawca', operation.sender],
      ['Rachunek nadawcy', operation.senderNrb],
      ['Odbiorca', operation.beneficiary],
      ['Rachunek odbiorcy', operation.beneficiaryNrb],
      ['Tytuł', operation.title],
      ['Kwota', amountText(operation.amount.value, operation.currency)],
    ]);
  });
}
