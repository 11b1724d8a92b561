import { beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { checkSession } from '../../api/login.ts';
import { RestHeaderNames, RestRequest } from '../../api/restRequest.ts';
import { AppContext, appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { installMainScreens, screenNavigator } from '../../core/navigation/navigation.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';
import { enteredFields } from '../../core/session/enteredFields.ts';
import { keepUntilRead, type UnknownOutcome, unknownOutcomes } from '../../core/session/unreadOutcome.ts';
import { AuthBloc } from '../../features/login/authBloc.ts';
import { showSessionEnded } from '../../features/login/sessionDialogs.tsx';
import { HttpReply } from '../../platform/http.ts';
import { MaintenanceScreen } from '../screens/MaintenanceScreen.tsx';
import { noteActivity, noteCaller, noteChange } from './awaitedCalls.ts';
import { handleRestError } from './restError.ts';

vi.mock('../../features/login/sessionDialogs.tsx', () => ({ showSessionEnded: vi.fn() }));

let logout: MockInstance;

beforeEach(() => {
  Object.assign(appContext(), new AppContext(), { loggedIn: true, authToken: 'session' });
  logout = vi.spyOn(blocProvider.get(AuthBloc), 'logout').mockResolvedValue();
  screenNavigator.replace(<never>{ type: null });
  installMainScreens({ login: () => null });
  noteActivity();
  fill(false);
});

const fill = (isFilled: boolean) => void (isFilled ? enteredFields.add(fill) : enteredFields.clear());

const fail = (request: RestRequest, status: number, token = 'session') =>
  handleRestError(
    request.putHeaderIfAbsent(RestHeaderNames.authToken, token),
    new RestResponse({ reply: new HttpReply(status, '', []) }),
  );
const accounts = () => RestRequest.create('accounts');
const isMaintenance = () => screenNavigator.top?.element.type === MaintenanceScreen;

it.each<[string, RestRequest, string, boolean]>([
  ['the session’s token', accounts(), 'session', true],
  ['the session’s token, sent by the application itself', checkSession(), 'session', true],
  ['another token', accounts(), 'static', false],
])('a refusal of %s', async (_, request, token, endsSession) => {
  await fail(request, 401, token);
  expect(logout).toHaveBeenCalledTimes(endsSession ? 1 : 0);
});

it.each<[string, RestRequest, UnknownOutcome, boolean]>([
  ['while a payment is on its way', accounts(), 'sent', true],
  ['by the answer to the payment itself', accounts().setWrites(), 'sent', false],
  ['while an earlier answer is missing', accounts().setWrites(), 'lost', true],
])('a session that ends %s', async (_, request, outcome, isInDoubt) => {
  const payment = {};
  unknownOutcomes.set(payment, outcome);
  await fail(request, 401);
  unknownOutcomes.delete(payment);
  expect(showSessionEnded).toHaveBeenLastCalledWith({ isInDoubt });
});

const send = () => RestRequest.create('orders').setMethod('post');
const openAnother = () => screenNavigator.push(<never>{ type: null });

it.each<[string, RestRequest, boolean, { before?: () => unknown; meanwhile?: () => unknown }]>([
  ['what he has opened', accounts(), true, {}],
  ['what he sends', send(), true, {}],
  ['what the application asks by itself', checkSession(), false, {}],
  ['what loads anew because the bank has changed it', accounts(), false, { before: noteChange }],
  ['a page that he has left', accounts(), false, { meanwhile: openAnother }],
  ['what a form asks while he fills it in', accounts(), false, { meanwhile: () => fill(true) }],
  ['a form that he sends', send(), true, { before: () => fill(true) }],
  ['anything, while he does not know what became of his payment', send(), false, { before: keepUntilRead }],
])('the bank’s maintenance meets %s', async (_, request, shows, { before, meanwhile }) => {
  const undo = before?.();
  noteCaller(request);
  meanwhile?.();
  await fail(request, 503);
  expect(isMaintenance()).toBe(shows);
  if (typeof undo === 'function') undo();
});
