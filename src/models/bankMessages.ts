import { bool, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';

/** One message to or from the bank; its id also names the thread. */
export class BankMessage extends record('models_bank_message.BankMessageModel', {
  bankMessageId: int,
  title: text,
  content: text,
  assigned: bool,
  bankMessageCategoryId: int,
  bankMessageCategoryName: text,
  senderId: int,
  sender: text,
  /** 2: the customer. */
  senderType: int,
  senderTypeName: text,
  date: text,
  /** The customer has read it; missing: not yet. */
  received: bool,
  parentBankMessageId: int,
  mobileActions: text,
}) {}

export class BankMessageListResponse extends record('models_bank_message.BankMessageListModel', {
  ...listFields,
  bankMessages: listOf(nested(() => BankMessage)),
}) {}

export class BankMessageCategory extends record('models_bank_message.BankMessageCategoryModel', {
  bankMessageCategoryId: int,
  category: text,
}) {}

export class BankMessageCategoryList extends record('models_bank_message.BankMessageCategoryListModel', {
  categories: listOf(nested(() => BankMessageCategory)),
}) {}
