import type { ReactElement } from 'react';
import { type AuthorizationKey, fetchAuthorization } from '../../api/signing.ts';
import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { outerNavigator, pushScreen } from '../../core/navigation/navigation.ts';
import { send } from '../../core/rest/send.ts';
import { MobileAuthorization } from '../../models/authorization.ts';
import { RemoteMessageScreen } from '../events/RemoteMessageScreen.tsx';
import { AuthorizationDetailsView } from './AuthorizationDetailsView.tsx';
import { AuthorizationRouterView } from './AuthorizationRouterView.tsx';
import { countAsOpen } from './openApprovals.ts';

/** Asks the customer over whatever he was doing. It needs no login: his PIN or finger signs. */
export function openPushedAuthorization(key: AuthorizationKey, modulo: string | null): Promise<void> {
  return openWaiting(key, modulo, (screen) => outerNavigator.push(screen));
}

/** Whether there is still something to decide, as far as the bank tells. */
export async function isDecidable(key: AuthorizationKey, modulo: string | null): Promise<boolean> {
  try {
    const { data } = await send(fetchAuthorization(key, tokenOf(modulo)).setQuiet());
    return data?.isActive === true;
  } catch (error) {
    appLogger().warning('Unable to ask whether an authorization waits.', error);
    return true;
  }
}

/** The list tells all of what has been decided; what is still open can only be signed with fresh details. */
export async function openListedAuthorization(authorization: MobileAuthorization): Promise<void> {
  const { type, id, status } = authorization;
  // The list is the current profile's.
  const modulo = authorization.modulo || (appContext().user?.currentModulo ?? null);
  if (status === 'ACTIVE') await openWaiting({ type, id }, modulo, pushScreen);
  else void pushScreen(<AuthorizationDetailsView authorization={authorization} />);
}

/** Without one the screen tells that the profile is not on this phone. */
const tokenOf = (modulo: string | null) => appContext().authTokenStatic?.get(modulo ?? '') ?? '';

async function openWaiting(
  key: AuthorizationKey,
  modulo: string | null,
  push: (screen: ReactElement) => Promise<unknown>,
): Promise<void> {
  const close = countAsOpen(key.id);
  await push(
    <RemoteMessageScreen
      what="autoryzacji"
      modulo={modulo}
      request={(token) => fetchAuthorization(key, token)}
    >
      {(details) => <AuthorizationRouterView authorization={withKey(details, key)} token={tokenOf(modulo)} />}
    </RemoteMessageScreen>,
  );
  close();
}

/** What was asked for waits for the customer, also where the answer does not repeat it. */
const withKey = (details: MobileAuthorization, { type, id }: AuthorizationKey) =>
  new MobileAuthorization({ ...details, type, signId: id, status: details.status || 'ACTIVE' });
