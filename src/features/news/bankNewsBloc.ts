import { fetchBankNewsItem, updateBankNewsStatus } from '../../api/bankNews.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { LoadingBloc } from '../../core/bloc/loadingBloc.ts';
import { EmptyState, FailedState, LoadedState, type LoadState } from '../../core/bloc/loadState.ts';
import { SendingBloc } from '../../core/bloc/sendingBloc.ts';
import { send } from '../../core/rest/send.ts';
import { Delivery } from '../../core/session/delivery.ts';
import { RewsService, watchResources } from '../../core/session/rewsService.ts';
import type { BankNews, BankNewsStatus } from '../../models/bankNews.ts';

/** One news item, as the customer found it and as it changes at the bank. */
export class BankNewsBloc extends LoadingBloc<LoadState<BankNews>> {
  constructor(private readonly news: BankNews) {
    super();
    this.addState(new LoadedState(news));
    this.owns(watchResources(['bankNews'], () => this.fetchNews()));
  }

  /** Reads the news anew. If that fails, the customer goes on reading what he has. */
  fetchNews(): Promise<void> {
    const shown = this.currentState;
    return this.loadNewest(
      'fetchNews',
      async () => {
        const { data } = await send(fetchBankNewsItem(this.news.bankNewsId!));
        return data ? new LoadedState(data) : new EmptyState();
      },
      (message) => (shown instanceof LoadedState ? shown : new FailedState(message)),
    );
  }
}

/** Tells the bank what the customer answers. */
export class BankNewsAnswerBloc extends SendingBloc {
  private readonly delivery = new Delivery('Nie wiemy, czy bank otrzymał Twoją odpowiedź. Spróbuj ponownie.');

  updateStatus({ bankNewsId }: BankNews, answer: BankNewsStatus): Promise<void> {
    return this.sendOnce('updateStatus', async () => {
      await this.delivery.bring(updateBankNewsStatus(bankNewsId!, answer), async () => {
        const { data } = await send(fetchBankNewsItem(bankNewsId!).setCacheEnabled(false).setQuiet());
        return data?.answer === answer;
      });
      void blocProvider.get(RewsService).updateRews('bankNews');
    });
  }
}
