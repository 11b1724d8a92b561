import { expect } from 'vitest';
import { fetchBankMessages, sendNewBankMessage } from '../../src/api/bankMessages.ts';
import { fetchBankNewsItem, fetchNewsToRead, updateBankNewsStatus } from '../../src/api/bankNews.ts';
import { rejectBlikTransaction } from '../../src/api/blik.ts';
import { RestListQuery } from '../../src/api/listQuery.ts';
import { saveConsents } from '../../src/api/regulations.ts';
import { fetchBankSettings, saveMobileSettings } from '../../src/api/settings.ts';
import { rejectAuthorization } from '../../src/api/signing.ts';
import { blocProvider } from '../../src/core/bloc/blocProvider.ts';
import type { LoadedState } from '../../src/core/bloc/loadState.ts';
import { type SendingBloc, SentState } from '../../src/core/bloc/sendingBloc.ts';
import { send } from '../../src/core/rest/send.ts';
import { NotificationSettingsBloc } from '../../src/core/settings/notificationSettings.ts';
import { MobileAuthRejectedState } from '../../src/features/approvals/mobileAuthBloc.ts';
import { findTransaction } from '../../src/features/blik/blikAccess.ts';
import { BlikFinishedState, type BlikToConfirmState } from '../../src/features/blik/blikStates.ts';
import { BankMessageBloc } from '../../src/features/messages/bankMessageBloc.ts';
import { BankMessageReplyBloc } from '../../src/features/messages/bankMessageReplyBloc.ts';
import {
  BankMessageCategoriesBloc,
  NewBankMessageBloc,
} from '../../src/features/messages/newBankMessageBloc.ts';
import { isOwn } from '../../src/features/messages/ownMessage.ts';
import { BankNewsAnswerBloc } from '../../src/features/news/bankNewsBloc.ts';
import { orderConsents } from '../../src/features/orders/openOrderConsents.tsx';
import { loadOrder } from '../../src/features/orders/orderOnFile.ts';
import { ConsentsBloc, type ConsentsSubject } from '../../src/features/regulations/consentsBloc.ts';
import { topUpConsents } from '../../src/features/topUps/openTopUpConsents.tsx';
import { loadTopUp } from '../../src/features/topUps/phoneTopUp.tsx';
import type { BankMessageCategory } from '../../src/models/bankMessages.ts';
import { NotificationSettings } from '../../src/models/settings.ts';
import { customer } from './change.ts';
import { openApproval, openBlikPayment } from './operations.ts';

/** Where the customer tells the bank something that needs no proof. */
interface Page {
  tell: () => Promise<unknown>;
  /** He reads that the bank has it. */
  isDone: () => boolean;
  /** How often the bank has done it. */
  countDone: () => Promise<number>;
}

interface Unproven {
  name: string;
  /** The call that takes effect, and below it its method and path. */
  call: unknown;
  method?: string;
  path: string;
  open: () => Promise<Page>;
}

const bank = () => customer.world.bank;
const isSent = ({ currentState }: SendingBloc) => currentState instanceof SentState;

/** How often the bank has written this down since now. */
function ledger(kind: string, action: string): () => Promise<number> {
  const count = () => bank().ledger.filter((entry) => entry.kind === kind && entry.action === action).length;
  const before = count();
  return async () => count() - before;
}

const consents = (name: string, open: () => Promise<ConsentsSubject>): Unproven => ({
  name,
  call: saveConsents,
  path: 'regulations/put',
  open: async () => {
    await customer.world.openProfile('company');
    const { id, kind, attachedFiles } = await open();
    await send(
      saveConsents(
        kind,
        id,
        [],
        attachedFiles!.map((one) => one!.id!),
      ),
    );
    const subject = await open();
    const page = new ConsentsBloc(subject);
    await page.load();
    await new Promise((resolve) => setTimeout(resolve));
    for (const consent of page.form.consents) consent.setValue({ ...consent.value!, accepted: true });
    return {
      tell: () => page.save(),
      isDone: () => isSent(page),
      countDone: async () => Number((await subject.fetchConsents())!.every((one) => one!.agreed)),
    };
  },
});

export const unproven: Unproven[] = [
  {
    name: 'a message',
    call: sendNewBankMessage,
    method: 'POST',
    path: 'bank-messages',
    open: async () => {
      const categories = new BankMessageCategoriesBloc();
      await categories.fetchCategories();
      const { value } = categories.currentState as LoadedState<readonly BankMessageCategory[]>;
      const page = new NewBankMessageBloc(value);
      page.form.setValue({ title: 'Karta', content: 'Proszę o nową kartę.' });
      const countDone = ledger('bank-messages', 'ordered');
      return { tell: () => page.sendMessage(), isDone: () => isSent(page), countDone };
    },
  },
  {
    name: 'an answer to a message',
    call: sendNewBankMessage,
    path: 'bank-messages/*',
    open: async () => {
      const { data } = await send(fetchBankMessages(new RestListQuery()));
      const thread = new BankMessageBloc(data!.bankMessages!.find((one) => isOwn(one!))!);
      await thread.load();
      const page = new BankMessageReplyBloc(thread);
      page.form.setValue({ message: 'Dziękuję.' });
      const countDone = ledger('bank-messages', 'ordered');
      return { tell: () => page.sendMessage(), isDone: () => isSent(page), countDone };
    },
  },
  {
    name: 'an answer to news',
    call: updateBankNewsStatus,
    path: 'bank-news/*/status',
    open: async () => {
      bank().publishNews({ title: 'Nowy regulamin', text: 'Od maja.' });
      const { data } = await send(fetchNewsToRead());
      const news = data!.results![0]!;
      const page = new BankNewsAnswerBloc();
      const atBank = () => send(fetchBankNewsItem(news.bankNewsId!).setCacheEnabled(false));
      return {
        tell: () => page.updateStatus(news, 'received'),
        isDone: () => isSent(page),
        countDone: async () => Number((await atBank()).data!.answer === 'received'),
      };
    },
  },
  {
    name: 'what the preview shows',
    call: saveMobileSettings,
    path: 'authorization/*/confirm',
    open: async () => {
      const section = blocProvider.get(NotificationSettingsBloc);
      const settings = (historyEnabled: boolean) =>
        new NotificationSettings({ ...section.defaultValue, enabled: historyEnabled, historyEnabled });
      await section.save(settings(false));
      let isSaved = false;
      return {
        tell: async () => {
          isSaved = await section.save(settings(true));
          expect((await section.value).historyEnabled).toBe(isSaved);
        },
        isDone: () => isSaved,
        countDone: async () => (await send(fetchBankSettings())).data!.mobile!.notification_history_status!,
      };
    },
  },
  {
    name: 'the rejection of an approval',
    call: rejectAuthorization,
    path: 'authorization/*/finish',
    open: async () => {
      const page = await openApproval();
      return {
        tell: () => page.signing.reject(),
        isDone: () => page.currentState instanceof MobileAuthRejectedState,
        countDone: ledger('authorization', 'rejected'),
      };
    },
  },
  {
    name: 'the rejection of a BLIK payment',
    call: rejectBlikTransaction,
    path: 'blik/*',
    open: async () => {
      const page = await openBlikPayment();
      const { publicTransactionId } = (page.currentState as BlikToConfirmState).payment;
      return {
        tell: () => (page.currentState as BlikToConfirmState).signing.reject(),
        isDone: () =>
          page.currentState instanceof BlikFinishedState && page.currentState.payment.status === 'REJECTED',
        countDone: async () =>
          Number((await findTransaction(publicTransactionId!)).transaction.status === 'REJECTED'),
      };
    },
  },
  consents('consents to an order', async () => orderConsents((await loadOrder(871_051))!)),
  consents('consents to a top-up', async () => topUpConsents((await loadTopUp(872_002))!)),
];
