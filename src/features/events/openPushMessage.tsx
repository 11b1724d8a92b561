import { fetchPushMessage } from '../../api/push.ts';
import { outerNavigator } from '../../core/navigation/navigation.ts';
import { PushMessageDetailsScreen } from './PushMessageDetailsScreen.tsx';
import { RemoteMessageScreen } from './RemoteMessageScreen.tsx';

/** Opens a message over whatever the customer was doing. It needs no login: its notice has told all of it. */
export function openPushMessage(pushId: number, modulo: string | null): void {
  void outerNavigator.push(
    <RemoteMessageScreen
      what="powiadomienia"
      modulo={modulo}
      request={(token) => fetchPushMessage(pushId, token)}
    >
      {(message) => <PushMessageDetailsScreen message={message} />}
    </RemoteMessageScreen>,
  );
}
