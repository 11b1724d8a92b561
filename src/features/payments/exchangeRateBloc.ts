import { fetchExchangeRate } from '../../api/accounts.ts';
import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { FailedState, LoadedState } from '../../core/bloc/loadState.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { AmountWithCurrency } from '../../models/accounts.ts';
import { decimalsOf } from '../../ui/format/amount.ts';

/** A sum in another currency than that of the account that pays it. */
export interface ForeignSum {
  readonly accountId: number;
  readonly currencyId: number;
  readonly amount: number;
}

/** How long a sum stays as it is before its rate is asked for while the customer may still be typing. */
const typingPause = 800;

/** What the sum of a form comes to on the account that pays it. Each rate belongs to the values it was made from. */
export class ExchangeRateBloc extends ValueBloc<AmountWithCurrency> {
  private sum: ForeignSum | null = null;
  private running = Promise.resolve();
  private endPause = () => {};

  /** `null` where nothing is to be converted. Any change drops the old rate at once. */
  convert(sum: ForeignSum | null, isTyping: boolean): void {
    if (JSON.stringify(sum) === JSON.stringify(this.sum)) return;
    this.sum = sum;
    this.endPause();
    this.running = this.ask(isTyping);
  }

  /** The converted sum of the present values. */
  get converted(): AmountWithCurrency | null {
    const state = this.currentState;
    return state instanceof LoadedState ? state.value : null;
  }

  /** Waits for the rate of the present values, and asks again for one that failed: nothing in the form moves for that. */
  async settle(): Promise<void> {
    this.endPause();
    await this.running;
    if (this.currentState instanceof FailedState) this.running = this.refreshValue(() => this.fetch());
    await this.running;
  }

  override errorMessage(): string {
    return 'Nie udało się pobrać kwoty po przewalutowaniu.';
  }

  override dispose(): void {
    super.dispose();
    this.endPause();
  }

  private ask(isTyping: boolean): Promise<void> {
    return this.loadValue(async (isNewest) => {
      if (this.sum && isTyping) await this.pause();
      return isNewest() ? this.fetch() : null;
    });
  }

  private async fetch(): Promise<AmountWithCurrency | null> {
    if (!this.sum) return null;
    const { accountId, currencyId, amount } = this.sum;
    const { data } = await send(fetchExchangeRate(accountId, currencyId, amount));
    if (data?.amount == null) throw new AnswerError('The answer holds no amount.');
    // The customer signs what he reads, so nothing else may be ordered.
    const cost = Number(data.amount.toFixed(decimalsOf(data.currency)));
    return new AmountWithCurrency({ ...data, amount: cost });
  }

  private pause(): Promise<void> {
    return new Promise((resolve) => {
      const timer = setTimeout(resolve, typingPause);
      this.endPause = () => {
        clearTimeout(timer);
        resolve();
      };
    });
  }
}
