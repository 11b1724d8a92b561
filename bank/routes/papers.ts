import type { BankApp, Core } from '../core.ts';
import { answer, BankError, bodyOf, noContent, worldOf } from '../core.ts';
import { momentOf } from '../data/days.ts';
import { message, messageCategories, type News } from '../data/papers.ts';
import { decimal } from '../json.ts';
import { listAnswer } from '../query.ts';

const newestFirst = <T extends object>(rows: T[], key: keyof T): T[] =>
  [...rows].sort((first, second) => (first[key] < second[key] ? 1 : -1));

/** Messages are HTML; what the customer typed is not. */
const asHtml = (text: string): string => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Messages, news and push messages. */
export function paperRoutes(app: BankApp, core: Core): void {
  const { state, approvals, bookings } = core;

  app.get('/restapi/bank-messages', (c) => {
    const threads = worldOf(core, c)
      .messages.all()
      .filter(({ parentBankMessageId }) => parentBankMessageId === null);
    return listAnswer('bankMessages', newestFirst(threads, 'date'), c.var.record.query);
  });

  app.get('/restapi/bank-messages/categories', () => answer({ categories: messageCategories }));

  app.get('/restapi/bank-messages/:id', (c) => {
    const id = Number(c.req.param('id'));
    const thread = worldOf(core, c)
      .messages.all()
      .filter(({ bankMessageId, parentBankMessageId }) => bankMessageId === id || parentBankMessageId === id);
    return listAnswer('bankMessages', newestFirst(thread, 'date').reverse(), c.var.record.query);
  });

  app.put('/restapi/bank-messages/:id/received', (c) => {
    const world = worldOf(core, c);
    if (!world.messages.change(c.req.param('id'), { received: true }))
      throw new BankError(404, 'Nie znaleziono wiadomości.');
    world.touch('bankMessages');
    return noContent();
  });

  app.on('POST', ['/restapi/bank-messages', '/restapi/bank-messages/:id'], (c) => {
    const world = worldOf(core, c);
    const { bankMessageCategoryId, title, content } = bodyOf(c);
    const answered = c.req.param('id');
    const parent = answered ? world.messages.get(answered) : undefined;
    if (answered && !parent) throw new BankError(404, 'Nie znaleziono wiadomości.');
    if (!content) throw new BankError(400, 'Wpisz treść wiadomości.');
    const id = state.nextId();
    const category = parent?.bankMessageCategoryId ?? Number(bankMessageCategoryId);
    const texts: [string, string] = [String(title), asHtml(String(content))];
    const from = { customer: world.profile.name, parent: parent?.bankMessageId };
    bookings.change(() => {
      world.messages.put(message(id, momentOf(new Date()), category, texts, from));
      state.record({
        profile: world.profile.key,
        kind: 'bank-messages',
        action: 'ordered',
        subject: id,
        data: {},
      });
      world.touch('bankMessages');
    });
    return noContent();
  });

  /** The table of fees comes with its news. */
  const withFiles = (news: News): News => {
    const url = `https://${core.address}/restapi/files/uploaded/${news.bankNewsId}`;
    const file = { title: news.title, url, size: decimal(104_858), sizeMb: decimal(0.1), extension: 'pdf' };
    return { ...news, attachments: news.requiredAcceptType === 2 ? [file] : [] };
  };

  app.get('/restapi/bank-news', (c) => {
    const news = newestFirst(worldOf(core, c).news.all(), 'bankNewsDate').map(withFiles);
    return listAnswer('results', news, c.var.record.query);
  });

  app.get('/restapi/bank-news/:id', (c) => {
    const news = worldOf(core, c).news.get(c.req.param('id'));
    return news ? answer(withFiles(news)) : noContent();
  });

  app.put('/restapi/bank-news/:id/status', (c) => {
    const world = worldOf(core, c);
    const status = Number(bodyOf(c).status);
    if (![1, 2, 3, 4].includes(status)) throw new BankError(400, 'Nieprawidłowa odpowiedź.');
    const news = world.news.get(c.req.param('id'));
    if (!news) throw new BankError(404, 'Nie znaleziono aktualności.');
    bookings.change(() => {
      world.news.change(news.bankNewsId, { status });
      world.touch('bankNews');
    });
    return answer({ ...news, status });
  });

  app.get('/restapi/mobile-push', (c) => {
    const messages = newestFirst(worldOf(core, c).pushMessages.all(), 'creationDate');
    return listAnswer('results', messages, c.var.record.query);
  });

  app.get('/restapi/mobile-push/:id', (c) => {
    const found = worldOf(core, c).pushMessages.get(c.req.param('id'));
    return found ? answer(found) : noContent();
  });

  app.get('/restapi/notifications/event-centre', (c) => {
    const { messages, news, waiting } = worldOf(core, c);
    return answer({
      messages: messages.all().filter(({ received }) => !received).length,
      news: news.all().filter(({ status, current }) => status === 0 && current).length,
      authorizations: waiting.all().filter((row) => approvals.statusOf(row) === 'ACTIVE').length,
    });
  });
}
