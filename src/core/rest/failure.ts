import { RestErrorBody } from '../../api/restError.ts';
import { RestHeaderNames, type RestRequest } from '../../api/restRequest.ts';
import { HostError } from '../../platform/host.ts';
import type { HttpReply } from '../../platform/http.ts';
import { JsonConverter } from '../jsonConverter.ts';
import { appLogger } from '../log.ts';
import { translateText } from '../translate.ts';
import { withoutValues } from './address.ts';
import { AnswerError } from './answer.ts';
import { type Moment, RestResponseCache } from './cache.ts';
import { RestRequestHooks } from './requestHooks.ts';
import { RestResponse } from './restResponse.ts';

const helpLine = '\nJeśli problem będzie się powtarzał, skontaktuj się z obsługą klienta Banku.';

/** What the customer reads. */
const texts = {
  serviceUnavailable: `Nie udało się połączyć z usługą. Spróbuj za jakiś czas.${helpLine}`,
  noConnection: `Problem z połączeniem. Sprawdź swoje połączenie internetowe i spróbuj jeszcze raz.${helpLine}`,
  unexpectedException: `Wystąpił nieoczekiwany problem. Spróbuj ponownie.${helpLine}`,
  unexpectedFailure: `Wystąpił nieoczekiwany problem. Spróbuj jeszcze raz.${helpLine}`,
  untranslatedCode: 'Coś poszło nie tak. Spróbuj ponownie.',
  unreadableBody: 'Wystąpił błąd. Spróbuj jeszcze raz.',
};

/** The host's words for a connection that could not be made, or that broke. */
const connectionCodes = ['connection', 'timeout', 'cut'];

/**
 * What a failed request rejects with. `failure` is the text of the bank's answer, or whatever was thrown on
 * the way. The error hook has run by then, unless the session ended meanwhile: a late 401 ends no new one.
 */
export async function buildErrorResponse(
  request: RestRequest,
  sent: Moment,
  reply: HttpReply | null,
  failure: unknown,
): Promise<RestResponse<RestErrorBody>> {
  const response =
    reply && typeof failure === 'string' ? await refusal(reply, failure) : breakdown(reply, failure);
  if (request.errorHook && isCurrent(request, sent)) await runErrorHook(request, response);
  const call = `${request.method} ${withoutValues(request.url)}`;
  appLogger('REST_API').warning(`${call} ${response.toLogText()}`);
  if (isCurrent(request, sent)) return response;
  return new RestResponse({ exception: new AnswerError('The session has ended.'), isCancelled: true });
}

/** Whether whoever sent the request still waits for its answer. */
export const isCurrent = ({ lasting }: RestRequest, sent: Moment): boolean =>
  lasting || RestResponseCache.isSessionOf(sent);

async function runErrorHook(request: RestRequest, response: RestResponse<RestErrorBody>): Promise<void> {
  try {
    await RestRequestHooks.errorHook?.(request, response);
  } catch (error) {
    appLogger('REST_API').severe('Error hook failed.', error);
  }
}

function breakdown(reply: HttpReply | null, failure: unknown): RestResponse<RestErrorBody> {
  const rawText = reply?.reason;
  if (!(failure instanceof HostError || failure instanceof AnswerError)) {
    // A fault of the application itself, which no bank or network explains.
    appLogger('REST_API').severe('Request failed.', failure);
    return new RestResponse({ reply, rawText, message: texts.unexpectedFailure });
  }
  const isConnection = failure instanceof HostError && connectionCodes.includes(failure.code);
  const message = isConnection ? texts.noConnection : texts.unexpectedException;
  return new RestResponse({ reply, rawText, exception: failure, message });
}

async function refusal(reply: HttpReply, text: string): Promise<RestResponse<RestErrorBody>> {
  const rawText = text || reply.reason;
  if (reply.status >= 500 && reply.status < 600)
    return new RestResponse({ reply, rawText, message: texts.serviceUnavailable });
  const code = reply.header(RestHeaderNames.errorCode);
  const data = code ? codedError(code) : await readError(text);
  return new RestResponse({ reply, rawText, data, message: data.message });
}

/** The header holds the code first, and more after a comma. */
function codedError(header: string): RestErrorBody {
  const code = header.split(',', 1)[0]!.trim();
  const text = translateText(code);
  return new RestErrorBody({
    errors: [],
    message: text && text !== code ? text : texts.untranslatedCode,
    code: /^[+-]?\d+$/.test(code) ? Number(code) : null,
  });
}

async function readError(text: string): Promise<RestErrorBody> {
  const body =
    text && text !== '[]' ? await JsonConverter.decodeObjectInBackground(RestErrorBody, text) : null;
  const first = body?.errors?.[0];
  if (!body || !first) return new RestErrorBody({ message: texts.unreadableBody });
  return new RestErrorBody({ errors: body.errors, message: first.message, code: first.code });
}
