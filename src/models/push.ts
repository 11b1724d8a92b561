import { int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import { listFields } from './list.ts';

export class MobilePushMessage extends record('models_push.MobilePushModel', {
  mobilePushId: int,
  title: text,
  message: text,
  creationDate: text,
}) {}

export class MobilePushListResponse extends record('models_push.MobilePushListModel', {
  ...listFields,
  results: listOf(nested(() => MobilePushMessage)),
}) {}
