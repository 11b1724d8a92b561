import { pushScreen } from '../../core/navigation/navigation.ts';
import type { BankNews } from '../../models/bankNews.ts';
import { stripHtml } from '../../ui/format/texts.ts';
import { dateOfEvent } from '../events/bankEvent.ts';
import { IconInfoRow } from '../events/IconInfoRow.tsx';
import { BankNewsDetailsScreen } from './BankNewsDetailsScreen.tsx';
import { newsTypeLabel } from './newsTypeLabel.ts';

export function BankNewsListItem({ news }: { news: BankNews }) {
  return (
    <IconInfoRow
      icon="speakerphone"
      title={news.title}
      text={stripHtml(news.content)}
      label={newsTypeLabel(news)}
      date={dateOfEvent(news)}
      isNew={news.answer === 'unanswered'}
      onPress={() => void pushScreen(<BankNewsDetailsScreen news={news} />)}
    />
  );
}
