import { fetchEventCounters } from '../../api/quickPreview.ts';
import { appContext } from '../../core/appContext.ts';
import { BlocSource } from '../../core/bloc/blocSource.ts';
import { FetchingBloc } from '../../core/bloc/fetchingBloc.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { watchResources } from '../../core/session/rewsService.ts';
import { QuickPreviewCounters } from '../../models/quickPreview.ts';

/** Counts what waits for the customer in the event centre. When that fails, the last count stays. */
export class EventsBloc extends FetchingBloc<QuickPreviewCounters> {
  constructor() {
    super(new QuickPreviewCounters(), { subject: 'events', pauses: [] });
    this.owns(watchResources(['authorization', 'bankMessages', 'bankNews', 'mobilePush'], () => this.load()));
  }

  protected async fetch(): Promise<QuickPreviewCounters> {
    const token = appContext().currentAuthToken;
    if (!token) throw new AnswerError('The profile has no token.');
    const { data } = await send(fetchEventCounters(token));
    if (!data) throw new AnswerError('The answer cannot be read.');
    return data;
  }
}

/** For the bell on the home screen. */
export const eventCounts = new BlocSource(() => new EventsBloc());
