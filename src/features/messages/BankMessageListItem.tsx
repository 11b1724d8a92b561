import { pushScreen } from '../../core/navigation/navigation.ts';
import type { BankMessage } from '../../models/bankMessages.ts';
import { stripHtml } from '../../ui/format/texts.ts';
import { dateOfEvent } from '../events/bankEvent.ts';
import { IconInfoRow } from '../events/IconInfoRow.tsx';
import { BankMessageDetailsScreen } from './BankMessageDetailsScreen.tsx';

export function BankMessageListItem({ message }: { message: BankMessage }) {
  return (
    <IconInfoRow
      icon="mail"
      title={message.title}
      text={stripHtml(message.content)}
      label={message.bankMessageCategoryName}
      date={dateOfEvent(message)}
      isNew={!message.received}
      onPress={() => void pushScreen(<BankMessageDetailsScreen message={message} />)}
    />
  );
}
