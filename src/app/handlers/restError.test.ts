import { beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { checkSession } from '../../api/login.ts';
import { RestHeaderNames, RestRequest } from '../../api/restRequest.ts';
import { AppContext, appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { installMainScreens, screenNavigator } from '../../core/navigation/navigation.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';
import { keepUntilRead, type UnknownOutcome, unknownOutcomes } from '../../core/session/unreadOutcome.ts';
import { AuthBloc } from '../../features/login/authBloc.ts';
import { showSessionEnded } from '../../features/login/sessionDialogs.tsx';
import { HttpReply } from '../../platform/http.ts';
import { MaintenanceScreen } from '../screens/MaintenanceScreen.tsx';
import { handleRestError } from './restError.ts';

vi.mock('../../features/login/sessionDialogs.tsx', () => ({ showSessionEnded: vi.fn() }));

let logout: MockInstance;

beforeEach(() => {
  Object.assign(appContext(), new AppContext(), { loggedIn: true, authToken: 'session' });
  logout = vi.spyOn(blocProvider.get(AuthBloc), 'logout').mockResolvedValue();
  screenNavigator.replace(<never>{ type: null });
  installMainScreens({ login: () => null });
});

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

it('shows the bank’s maintenance to the customer who met it, once he knows what became of his payment', async () => {
  await fail(checkSession(), 503);
  expect(isMaintenance()).toBe(false);
  const hasRead = keepUntilRead();
  await fail(accounts(), 503);
  expect(isMaintenance()).toBe(false);
  hasRead();
  await fail(accounts(), 503);
  expect(isMaintenance()).toBe(true);
});
