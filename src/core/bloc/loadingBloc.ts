import { RestResponse } from '../rest/restResponse.ts';
import { type BlocState, HoldingBloc } from './blocBase.ts';

/** Shows something that the bank tells. Of several loads only the newest one publishes what came of it. */
export abstract class LoadingBloc<S extends BlocState> extends HoldingBloc<S> {
  private newest: object | null = null;

  /**
   * Publishes the state that `load` answers, or the one that `failed` makes of the text for the customer.
   * `load` can ask whether it is still the newest before it goes on, and answer nothing.
   */
  protected async loadNewest(
    operation: string,
    load: (isNewest: () => boolean) => Promise<S | null>,
    failed: (message: string) => S,
  ): Promise<void> {
    const run = {};
    this.newest = run;
    const isNewest = () => run === this.newest && !this.isClosed;
    try {
      const state = await load(isNewest);
      if (state && isNewest()) this.addState(state);
    } catch (error) {
      // A session that ended meanwhile is no failure: whoever shows this is about to go.
      if (!isNewest() || (error instanceof RestResponse && error.isCancelled)) return;
      this.logFailure(operation, error);
      this.addState(failed(this.errorMessage(error)));
    }
  }
}
