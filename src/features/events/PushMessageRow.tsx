import { pushScreen } from '../../core/navigation/navigation.ts';
import type { MobilePushMessage } from '../../models/push.ts';
import { dateOfEvent } from './bankEvent.ts';
import { IconInfoRow } from './IconInfoRow.tsx';
import { PushMessageDetailsScreen } from './PushMessageDetailsScreen.tsx';

export function PushMessageRow({ message }: { message: MobilePushMessage }) {
  return (
    <IconInfoRow
      icon="device-mobile-message"
      title={message.title}
      text={message.message}
      label="Powiadomienie"
      date={dateOfEvent(message)}
      onPress={() => void pushScreen(<PushMessageDetailsScreen message={message} />)}
    />
  );
}
