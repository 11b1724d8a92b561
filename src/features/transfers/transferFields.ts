import { fetchCurrencies } from '../../api/dictionaries.ts';
import { fetchUserData } from '../../api/user.ts';
import { appContext } from '../../core/appContext.ts';
import { type Day, dayFromToday } from '../../core/dates.ts';
import { appLogger } from '../../core/log.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { withTimeout } from '../../core/timing.ts';
import type { CurrencyRate } from '../../models/dictionaries.ts';
import type { UserDataModel } from '../../models/personalData.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FormValidators } from '../../ui/forms/validators.ts';
import type { SumControls } from '../payments/takenValues.ts';

/** The currencies that a kind of transfer can be sent in. One without a name would be signed unseen. */
export async function loadCurrencies(offer: 'supported' | 'foreign' | 'pln'): Promise<CurrencyRate[]> {
  const { data } = await send(fetchCurrencies(offer, appContext().currentAuthToken));
  const currencies = data?.currencies?.filter((currency) => currency !== null) ?? [];
  const named = currencies.filter(({ currencyId, symbol }) => currencyId !== null && symbol);
  if (named.length === 0) throw new AnswerError('The answer holds no currencies.');
  return named;
}

/** For how many milliseconds a form waits for values that the customer can also write himself. */
const patience = 3000;

/** Fills in what the form asks about the customer. Without it he writes that himself, or it comes later. */
export async function loadUser(): Promise<UserDataModel | null> {
  try {
    const { data } = await withTimeout(() => send(fetchUserData()), patience);
    return data?.user ?? null;
  } catch (error) {
    appLogger().severe('Error while setUser()', error);
    return null;
  }
}

/** How an account number is written in Poland. */
export const nrbInputMask = '00 0000 0000 0000 0000 0000 0000';

/** A number without blanks, dashes and invisible signs, which people save with it. */
export const bareNumber = (number: string): string => number.replace(/[\s\p{Pd}\p{Cf}]/gu, '');

/** An account number without the country, which some banks write before it. */
export const bareNrb = (nrb: string): string => bareNumber(nrb).replace(/^PL/i, '');

/** A text that is passed on to the recipient's bank. */
export const bankTextField = (label: string, hint: string, maxLength: number, value: string | null = null) =>
  new FormFieldControl<string>({
    label,
    hint,
    value,
    maxLength,
    required: true,
    validators: [
      FormValidators.allowedCharacters,
      FormValidators.minLength(2),
      FormValidators.maxLength(maxLength),
    ],
  });

/** The fields that all transfers share. */
export const transferFields = (currencies: readonly CurrencyRate[]) => ({
  amount: new FormFieldControl<string>({
    label: 'KWOTA',
    hint: 'Podaj kwotę przelewu',
    required: true,
    maxLength: 12,
  }),
  currencyId: new FormFieldControl<number>({
    label: 'WALUTA',
    required: true,
    options: currencies.map(({ currencyId, symbol }) => ({ value: currencyId!, label: symbol })),
  }),
  title: bankTextField('TYTUŁEM', 'Podaj tytuł przelewu', 140, 'Przelew środków'),
  paymentDate: new FormFieldControl<Day>({ label: 'Data przelewu', required: true, value: dayFromToday() }),
  lockFunds: new FormFieldControl<boolean>({
    label: 'Blokuj środki pod realizację',
    required: true,
    value: false,
  }),
});

/**
 * Takes over a sum, if any. Its currency counts with it, or while no sum stands in the form; where nobody knows it, the
 * customer says what the sum means.
 */
export function fillSum(
  { amount, currencyId }: SumControls,
  sum: number | null,
  currency: number | null,
): void {
  if (sum && !currency) currencyId.setValue(null);
  else if (sum || !amount.value) currencyId.choose(currency);
  if (sum) amount.setValue(formAmount(sum));
}

/** An amount as a form holds it: "1234,50". */
export const formAmount = (amount: number | null): string | null =>
  amount === null ? null : amount.toFixed(2).replace('.', ',');
