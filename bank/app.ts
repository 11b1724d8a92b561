import { Hono } from 'hono';
import { type BankEnv, BankError, type Core, errorAnswer } from './core.ts';
import { receive } from './receive.ts';
import { accountRoutes } from './routes/accounts.ts';
import { activationRoutes } from './routes/activation.ts';
import { approvalRoutes } from './routes/approvals.ts';
import { authorizationRoutes } from './routes/authorization.ts';
import { blikRoutes } from './routes/blik.ts';
import { configurationRoutes } from './routes/configuration.ts';
import { dictionaryRoutes } from './routes/dictionaries.ts';
import { documentRoutes } from './routes/documents.ts';
import { loginRoutes } from './routes/login.ts';
import { notificationRoutes } from './routes/notifications.ts';
import { orderRoutes } from './routes/orders.ts';
import { paperRoutes } from './routes/papers.ts';
import { pointRoutes } from './routes/points.ts';
import { productRoutes } from './routes/products.ts';
import { recipientRoutes } from './routes/recipients.ts';
import { settingsRoutes } from './routes/settings.ts';
import { signatureRoutes } from './routes/signature.ts';
import { systemRoutes } from './routes/system.ts';
import { topUpRoutes } from './routes/topUps.ts';
import { userRoutes } from './routes/user.ts';

const routes = [
  configurationRoutes,
  systemRoutes,
  documentRoutes,
  activationRoutes,
  loginRoutes,
  userRoutes,
  settingsRoutes,
  accountRoutes,
  productRoutes,
  orderRoutes,
  topUpRoutes,
  recipientRoutes,
  dictionaryRoutes,
  pointRoutes,
  paperRoutes,
  approvalRoutes,
  authorizationRoutes,
  signatureRoutes,
  notificationRoutes,
  blikRoutes,
];

export function makeApp(core: Core): Hono<BankEnv> {
  const app = new Hono<BankEnv>();
  app.use(receive(core));
  for (const add of routes) add(app, core);
  app.notFound(() => errorAnswer(404, 'Nie znaleziono zasobu.', 404));
  app.onError((error, c) => {
    if (error instanceof BankError) return errorAnswer(error.status, error.message, error.code);
    // Whoever hung up gets no answer, and that is no fault of the bank.
    if (!c.env.incoming.destroyed) console.error('The bank failed to answer:', error);
    return errorAnswer(500, 'Błąd systemu banku.', 500);
  });
  return app;
}
