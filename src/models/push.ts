import { int, listOf, nested, text } from '../registry/kinds';
import { record } from '../registry/record';
import { listFields } from './list';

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
