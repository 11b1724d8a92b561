import { translate } from '../../core/translate.ts';
import type { BankNews } from '../../models/bankNews.ts';

/** What the news wants of the customer; nothing for a kind that the application does not know. */
export const newsTypeLabel = ({ type }: BankNews): string | null =>
  type && translate(`view_bank_news_type_${type}`);
