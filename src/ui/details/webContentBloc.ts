import { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';
import { appLogger } from '../../core/log.ts';
import { download } from '../../core/rest/download.ts';
import { translate } from '../../core/translate.ts';

export abstract class WebContentState extends BlocState {}
export class WebContentLoadingState extends WebContentState {}
export class WebContentEmptyState extends WebContentState {}

export class WebContentLoadedState extends WebContentState {
  constructor(readonly text: string) {
    super();
  }
}

export class WebContentErrorState extends WebContentState {
  readonly message = translate('error_cannot_load_element');
}

/** Fetches the HTML document to which a detail points. */
export class WebContentBloc extends HoldingBloc<WebContentState> {
  constructor(private readonly address: string) {
    super();
  }

  load(): Promise<void> {
    return this.once('load', async () => {
      this.addState(new WebContentLoadingState());
      try {
        const { reply, text } = await download(this.address);
        this.addState(reply.status === 204 ? new WebContentEmptyState() : new WebContentLoadedState(text));
      } catch (error) {
        appLogger().severe(`${this} Error while handleResponse():`, error);
        this.addState(new WebContentErrorState());
      }
    });
  }
}
