import { ValueBloc } from '../../core/bloc/loadingBloc.ts';
import { download } from '../../core/rest/download.ts';
import { translate } from '../../core/translate.ts';

/** Fetches the HTML document to which a detail points. */
export class WebContentBloc extends ValueBloc<string> {
  constructor(private readonly address: string) {
    super();
  }

  load(): Promise<void> {
    return this.loadValue(async () => {
      const { reply, text } = await download(this.address);
      return reply.status === 204 ? null : text;
    });
  }

  /** What is wrong with a document elsewhere tells the customer nothing. */
  override errorMessage(): string {
    return translate('error_cannot_load_element');
  }
}
