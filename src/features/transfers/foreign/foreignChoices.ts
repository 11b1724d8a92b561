import { fetchCountries, fetchForeignTransferDictionaries } from '../../../api/dictionaries.ts';
import { AnswerError } from '../../../core/rest/answer.ts';
import { send } from '../../../core/rest/send.ts';
import type { CountryEntry, TransferOption } from '../../../models/dictionaries.ts';
import { stripHtml } from '../../../ui/format/texts.ts';
import type { SelectOption } from '../../../ui/forms/formModel.ts';

/** What a foreign transfer offers beside accounts and currencies. */
export interface ForeignChoices {
  readonly countries: readonly CountryEntry[];
  readonly costs: readonly SelectOption<string>[];
  readonly orderTypes: readonly SelectOption<string>[];
  readonly currencyDates: readonly SelectOption<string>[];
}

export async function loadForeignChoices(): Promise<ForeignChoices> {
  const [{ data: countries }, { data: dictionaries }] = await Promise.all([
    send(fetchCountries()),
    send(fetchForeignTransferDictionaries()),
  ]);
  if (!countries?.countries) throw new AnswerError('The answer holds no countries.');
  return {
    countries: countries.countries.filter((country) => country !== null),
    costs: optionsOf(dictionaries?.foreignTransactionCosts),
    orderTypes: optionsOf(dictionaries?.foreignOrderType),
    currencyDates: optionsOf(dictionaries?.foreignCurrencyDate),
  };
}

/** Refuses an empty choice: nobody could send a form with it. */
function optionsOf(list: readonly (TransferOption | null)[] | null | undefined): SelectOption<string>[] {
  const options = list?.filter((option) => option !== null) ?? [];
  if (options.length === 0) throw new AnswerError('The answer holds no options.');
  return options.map(({ value, label }) => ({ value: value!, label: stripHtml(label) }));
}

const onlyInEuro = ['przelew-sepa', 'OVERNIGHT'];
const euroId = 978;

/** Some ways and dates exist for payments in euro alone. */
export function offeredFor(
  currencyId: number | null,
  options: readonly SelectOption<string>[],
): readonly SelectOption<string>[] {
  if (currencyId === euroId) return options;
  const others = options.filter(({ value }) => !onlyInEuro.includes(value));
  return others.length > 0 ? others : options;
}
