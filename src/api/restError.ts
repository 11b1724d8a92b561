import { int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

export class RestErrorItem extends record('core_rest.RestError', { message: text, code: int }) {}

/** How the bank says that it refuses; `message` is for the customer. */
export class RestErrorBody extends record('core_rest.RestErrorResponse', {
  errors: listOf(nested(() => RestErrorItem)),
  message: text,
  code: int,
}) {}
