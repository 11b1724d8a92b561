import { type AuthorizationKey, fetchAuthorization } from '../../api/signing.ts';
import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { outerNavigator, pushScreen } from '../../core/navigation/navigation.ts';
import { send } from '../../core/rest/send.ts';
import { MobileAuthorization } from '../../models/authorization.ts';
import { RemoteMessageScreen } from '../events/RemoteMessageScreen.tsx';
import { AuthorizationDetailsView } from './AuthorizationDetailsView.tsx';
import { AuthorizationRouterView } from './AuthorizationRouterView.tsx';
import { countAsOpen, isAuthorizationOpen } from './openApprovals.ts';

/** Whether there is still something to decide, as far as the bank tells. */
export async function isDecidable(key: AuthorizationKey, modulo: string | null): Promise<boolean> {
  const token = tokenOf(modulo);
  // The page tells that the profile is not on this phone.
  if (!token) return true;
  try {
    const { data } = await send(fetchAuthorization(key, token).setQuiet());
    return data?.isActive === true;
  } catch (error) {
    appLogger().warning('Unable to ask whether an authorization waits.', error);
    return true;
  }
}

/** The list tells all of what has been decided; what is still open can only be signed with fresh details. */
export async function openListedAuthorization(authorization: MobileAuthorization): Promise<void> {
  const { type, id, status } = authorization;
  if (status !== 'ACTIVE') return void pushScreen(<AuthorizationDetailsView authorization={authorization} />);
  // The list is the current profile's.
  const modulo = authorization.modulo || (appContext().user?.currentModulo ?? null);
  // A second tap opens no second page.
  if (!isAuthorizationOpen(id)) await openAuthorization({ type, id }, modulo);
}

/** Without one the screen tells that the profile is not on this phone. */
const tokenOf = (modulo: string | null) => appContext().authTokenStatic?.get(modulo ?? '') ?? '';

/** Asks the customer over whatever he was doing. It needs no login: his PIN or finger signs. */
export async function openAuthorization(key: AuthorizationKey, modulo: string | null): Promise<void> {
  const close = countAsOpen(key.id);
  await outerNavigator.push(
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

/** The answer may not repeat what was asked for. */
const withKey = (details: MobileAuthorization, { type, id }: AuthorizationKey) =>
  new MobileAuthorization({ ...details, type, signId: id });
