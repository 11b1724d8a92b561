import { bool, decimal, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';

/** What the customer answered, by its number at the bank. */
export const bankNewsStatuses = ['unanswered', 'cancelled', 'received', 'accepted', 'refused'] as const;
export type BankNewsStatus = (typeof bankNewsStatuses)[number];

/** What a news item asks for: nothing, yes or no, or that it was received. */
const bankNewsTypes = ['inform', 'ask', 'confirm'] as const;
export type BankNewsType = (typeof bankNewsTypes)[number];

export class BankNewsAttachment extends record('models_bank_news.BankNewsAttachmentModel', {
  title: text,
  url: text,
  size: decimal,
  sizeMb: decimal,
  extension: text,
}) {}

export class BankNews extends record('models_bank_news.BankNewsModel', {
  bankNewsId: int,
  title: text,
  /** HTML. */
  content: text,
  status: int,
  /** The customer has to answer before going on. */
  requiredAccept: bool,
  requiredAcceptType: int,
  dateStart: text,
  dateEnd: text,
  bankNewsDate: text,
  /** In force today. */
  current: bool,
  attachments: listOf(nested(() => BankNewsAttachment)),
  mobileActions: text,
}) {
  /** Null for a number that the application does not know. */
  get answer(): BankNewsStatus | null {
    return bankNewsStatuses[this.status ?? -1] ?? null;
  }

  get type(): BankNewsType | null {
    return bankNewsTypes[this.requiredAcceptType ?? -1] ?? null;
  }
}

export class BankNewsListResponse extends record('models_bank_news.BankNewsListModel', {
  ...listFields,
  results: listOf(nested(() => BankNews)),
}) {}
