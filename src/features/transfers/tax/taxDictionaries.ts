import { fetchTaxFormSymbols, fetchTaxOffices } from '../../../api/dictionaries.ts';
import { AnswerError } from '../../../core/rest/answer.ts';
import { send } from '../../../core/rest/send.ts';
import type { TaxFormSymbol, TaxOfficeAccount } from '../../../models/dictionaries.ts';

/** What taxes there are. */
export async function loadFormSymbols(): Promise<TaxFormSymbol[]> {
  const { data } = await send(fetchTaxFormSymbols());
  if (!data?.usFormSymbols) throw new AnswerError('The answer holds no form symbols.');
  return data.usFormSymbols.filter((symbol) => symbol !== null);
}

/** The accounts of the tax offices, each for one kind of tax. */
export async function loadTaxOffices(): Promise<TaxOfficeAccount[]> {
  const { data } = await send(fetchTaxOffices());
  if (!data?.us) throw new AnswerError('The answer holds no tax offices.');
  return data.us.filter((office) => office !== null);
}
