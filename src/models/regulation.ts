import { bool, int, listOf, nested, text } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';

/** Terms or a consent; `link` says that there is a document to read. */
export class Regulation extends record('models_regulation.RegulationModel', {
  id: int,
  name: text,
  content: text,
  categoryId: int,
  link: bool,
  required: bool,
}) {}

/** Whether the customer agrees to one document. */
export interface ConsentItem {
  readonly accepted: boolean;
  readonly regulation: Regulation;
}

export class RegulationsPage extends record('models_regulation.RegulationCategoryModel', {
  count: int,
  results: listOf(nested(() => Regulation)),
}) {}
