import { defer, EMPTY, NEVER, Observable, type Subscriber, share, takeUntil, tap } from 'rxjs';
import { RestHeaderNames, type RestRequest } from '../../api/restRequest.ts';
import { appLogger } from '../log.ts';
import { Answer, AnswerLimit } from './answer.ts';
import { RestResponseCache } from './cache.ts';
import { type RestEvent, RestEventDecoder } from './eventDecoder.ts';
import { exchange, prepareRequest } from './exchange.ts';
import { buildErrorResponse } from './failure.ts';
import { RestResponse } from './restResponse.ts';
import { isSuccessReply } from './send.ts';

export { RestEvent } from './eventDecoder.ts';

const streamType = 'text/event-stream';

/**
 * What the bank tells on an open connection. It opens with the first listener, serves all of them and closes
 * with the last. It ends with the bank's stream and with the customer's session, if it belongs to that, and is not
 * opened again by itself. A stream that cannot be opened fails with a `RestResponse`, as `send` does.
 */
export function listenEvents(request: RestRequest): Observable<RestResponse<RestEvent>> {
  let ended = false;
  const end = () => {
    ended = true;
  };
  const events = new Observable<RestResponse<RestEvent>>((listener) => {
    const limit = new AnswerLimit(60);
    open(request, listener, limit);
    return () => limit.cancel();
  }).pipe(
    takeUntil(request.lasting ? NEVER : RestResponseCache.sessionEnd),
    tap({ complete: end, error: end }),
    share({ resetOnComplete: false, resetOnError: false }),
  );
  return defer(() => (ended ? EMPTY : events));
}

async function open(
  description: RestRequest,
  listener: Subscriber<RestResponse<RestEvent>>,
  limit: AnswerLimit,
): Promise<void> {
  const request = description.copy().putHeaderIfAbsent(RestHeaderNames.accept, streamType);
  const sent = RestResponseCache.now;
  const answer = new Answer();
  const decoder = new RestEventDecoder();
  let isStream = false;
  let failure: unknown;
  try {
    await prepareRequest(request);
    await exchange(request, {
      signal: limit.signal,
      onReply: (reply) => {
        answer.reply = reply;
        isStream = isSuccessReply(reply, streamType);
        if (isStream) limit.stop();
      },
      onBytes: (bytes) => {
        if (isStream) {
          for (const event of decoder.decode(bytes)) deliver(event, answer, request, listener);
        } else {
          limit.count(bytes);
          answer.read(bytes);
        }
      },
    });
    appLogger().info(`Server sent event onDone ${isStream ? '' : ' '}${answer.reply}.`);
    if (!isStream) failure = answer.end();
  } catch (error) {
    const { reply } = answer;
    const opened = isStream ? `onError ${reply} ${error}` : `onError  ${reply}`;
    appLogger().info(`Server sent event ${reply ? opened : `catchError  ${error}`}.`);
    failure = error;
  }
  limit.stop();
  if (isStream) listener.complete();
  else if (!listener.closed) listener.error(await buildErrorResponse(request, sent, answer.reply, failure));
}

function deliver(
  event: RestEvent,
  { reply }: Answer,
  { responseLogging }: RestRequest,
  listener: Subscriber<RestResponse<RestEvent>>,
): void {
  if (event.event === 'PING') {
    appLogger().info('Server sent event ping.');
    return;
  }
  appLogger().info(`Server sent event _successResponse ${reply}.`);
  const response = new RestResponse({ reply, data: event, rawText: String(event) });
  if (responseLogging) appLogger('REST_API').info(response.toLogText());
  listener.next(response);
}
