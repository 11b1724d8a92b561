import type { BankApp, Core } from '../core.ts';
import { answer, BankError, bodyOf, noContent, worldOf } from '../core.ts';
import { plansOf } from '../data/accounts.ts';
import { today } from '../data/days.ts';
import {
  averageRate,
  countries,
  currencyRecords,
  foreignTransfer,
  regulations,
  taxForms,
  taxOffices,
} from '../data/dictionaries.ts';
import { pdf } from '../documents.ts';
import { money } from '../json.ts';
import { listAnswer, parseQuery, runQuery } from '../query.ts';

/** What consents belong to: an order, or a phone top-up, behind which stands an order, too. */
const references = [1, 8];

/** What forms ask the bank before the customer can choose. */
export function dictionaryRoutes(app: BankApp, core: Core): void {
  app.get('/restapi/currencies', (c) => {
    const { items } = runQuery(currencyRecords(today()), parseQuery(c.var.record.query));
    return answer({ currencyId: 985, currencies: items, publicDate: today() });
  });

  app.get('/restapi/accounts/:accountId/exchange-rate', (c) => {
    const { plain } = parseQuery(c.var.record.query);
    const account = plansOf(worldOf(core, c).profile).find(
      ({ accountId }) => accountId === Number(c.req.param('accountId')),
    );
    const currency = currencyRecords(today()).find(
      ({ currencyId }) => currencyId === Number(plain.get('currencyId')),
    );
    const amount = Number(plain.get('amount'));
    if (!account || !currency || !(amount > 0)) throw new BankError(400, 'Nie można przeliczyć kwoty.');
    const value = (amount * averageRate(currency.symbol)) / averageRate(account.currency);
    return answer({ amount: money(value), currency: account.currency });
  });

  app.get('/restapi/limits/3/client/left', (c) =>
    answer({
      limits: worldOf(core, c)
        .accounts()
        .map(({ accountId, oneTimeLimit, dailyLimitRemained, monthlyLimitRemained }) => ({
          accountId,
          oneTimeLimit,
          dailyLimitLeft: dailyLimitRemained,
          monthlyLimitLeft: monthlyLimitRemained,
        })),
    }),
  );

  app.get('/restapi/dictionaries/dynamic/all', () => answer(foreignTransfer));
  app.get('/restapi/dictionaries/countries', () => answer({ countries }));
  app.get('/restapi/kir/us-form-symbol', (c) => listAnswer('usFormSymbols', taxForms, c.var.record.query));
  app.get('/restapi/kir/us', (c) => listAnswer('us', taxOffices, c.var.record.query));

  app.get('/restapi/regulations/references/type/:type', (c) => {
    const { clientId } = worldOf(core, c).profile;
    if (parseQuery(c.var.record.query).plain.get('referenceId') !== String(clientId))
      throw new BankError(400, 'Nieprawidłowy identyfikator klienta.');
    const wanted = regulations(c.req.param('type'));
    return wanted.length === 0 ? noContent() : answer(wanted);
  });

  app.put('/restapi/regulations/put', (c) => {
    const { referenceType, referenceId, agreedId } = bodyOf(c);
    const world = worldOf(core, c);
    const order = references.includes(Number(referenceType)) && world.orders.get(referenceId);
    if (order && Array.isArray(agreedId)) {
      const attachedFiles = order.attachedFiles.map((one) => ({ ...one, agreed: agreedId.includes(one.id) }));
      const sufficientAgreed = attachedFiles.every(({ agreed, required }) => agreed || !required);
      core.bookings.change(() => {
        world.orders.change(referenceId, { attachedFiles, sufficientAgreed });
        world.touch('orders', 'mobileRecharges');
      });
    }
    return noContent();
  });

  app.get('/restapi/files/uploaded/:id', () => {
    const content = pdf('Regulamin', [['Obowiązuje od', '1 stycznia 2026']]);
    return new Response(new Uint8Array(content), { headers: { 'Content-Type': 'application/pdf' } });
  });
}
