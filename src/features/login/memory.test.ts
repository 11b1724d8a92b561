import { randomBytes } from 'node:crypto';
import { getHeapSnapshot } from 'node:v8';
import { expect, it } from 'vitest';
import { loginWithPin } from '../../api/login.ts';
import { RestHeaderNames } from '../../api/restRequest.ts';
import { appContext } from '../../core/appContext.ts';
import { RestRequestHooks } from '../../core/rest/requestHooks.ts';
import { send } from '../../core/rest/send.ts';
import { appStorage } from '../../core/storage.ts';
import { type CallOptions, installHost } from '../../platform/host.ts';
import { endSession, openSession } from './session.ts';

/** Never a text of this test, so that only the application can hold it as one. */
const token = Buffer.from(randomBytes(40).map((byte) => 97 + (byte % 26)));

const logIn = async () => openSession((await send(loginWithPin('48213907', ''))).data);

async function isInMemory(): Promise<boolean> {
  let rest = Buffer.alloc(0);
  let isFound = false;
  for await (const chunk of getHeapSnapshot()) {
    rest = Buffer.concat([rest, chunk]);
    isFound ||= rest.includes(token);
    rest = rest.subarray(-token.length);
  }
  return isFound;
}

it('nothing holds the token of a session that has ended', async () => {
  const answer = Buffer.concat([
    Buffer.from('{"authToken":"'),
    token,
    Buffer.from(
      '","authTokenStatic":{"7":"a token that outlives sessions"},"modulo":{"7":"Anna Kowalska-Nowakowska"},' +
        '"defaultModulo":"7"}',
    ),
  ]);
  RestRequestHooks.installRequestPreparer(async (request) => {
    request.applyDefaultTimeout().putHeaderIfAbsent(RestHeaderNames.authToken, appContext().authToken);
    request.url = `${request.path}/${request.pathSuffix}`;
  });
  installHost({
    on: () => () => {},
    call: async (channel, _method, args, { onPart }: CallOptions = {}) => {
      if (channel !== 'http') return null;
      const isLogin = String(args?.url).includes('login');
      onPart?.({ status: isLogin ? 200 : 404, reason: '', headers: [] });
      if (isLogin) onPart?.(answer);
      return null;
    },
  });
  appStorage.write = async () => true;
  await logIn();
  expect(appContext().user?.name).toBe('Anna Kowalska-Nowakowska');
  expect(await isInMemory()).toBe(true);
  endSession();
  expect(await isInMemory()).toBe(false);
});
