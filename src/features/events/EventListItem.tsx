import type { MobileAuthorization } from '../../models/authorization.ts';
import { removeLineBreaks } from '../../ui/format/texts.ts';
import { authorizationIcon, authorizationStatusColour } from './authorizationStatus.ts';
import { dateOfEvent } from './bankEvent.ts';
import { IconInfoRow } from './IconInfoRow.tsx';

/** An operation that the customer decides on this phone, or has decided. */
export function EventListItem({ authorization }: { authorization: MobileAuthorization }) {
  return (
    <IconInfoRow
      icon={authorizationIcon(authorization)}
      title={authorization.title}
      text={removeLineBreaks(authorization.text, ' ')}
      label={authorization.statusText}
      date={dateOfEvent(authorization)}
      isNew={authorization.status === 'ACTIVE'}
      colour={authorizationStatusColour(authorization)}
      onPress={async () => {
        const { openListedAuthorization } = await import('../approvals/openAuthorization.tsx');
        void openListedAuthorization(authorization);
      }}
    />
  );
}
