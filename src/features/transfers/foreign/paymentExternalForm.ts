import type { AccountModel } from '../../../models/accounts.ts';
import type { CountryEntry, CurrencyRate } from '../../../models/dictionaries.ts';
import type { UserDataModel } from '../../../models/personalData.ts';
import { phoneDigits } from '../../../ui/format/accountNumbers.ts';
import { stripHtml } from '../../../ui/format/texts.ts';
import { FormFieldControl } from '../../../ui/forms/formFieldControl.ts';
import { FormValidators } from '../../../ui/forms/validators.ts';
import { domesticAccounts, foreignAccounts } from '../../payments/paymentAccounts.ts';
import {
  accountField,
  loadPaymentFormData,
  PaymentForm,
  type PaymentFormData,
} from '../../payments/paymentForm.ts';
import { orderTypeNumber } from '../../regulations/orderTypeNumber.ts';
import { ibanValidator, lettersAndDigitsValidator, phoneValidator } from '../identifierValidators.ts';
import { bankTextField, bareNumber, loadCurrencies, loadUser, transferFields } from '../transferFields.ts';
import { amountToWords } from './amountInWords.ts';
import { type ForeignChoices, loadForeignChoices, offeredFor } from './foreignChoices.ts';

interface ForeignFormData extends PaymentFormData {
  readonly commissionAccounts: readonly AccountModel[];
  readonly currencies: readonly CurrencyRate[];
  readonly choices: ForeignChoices;
  /** Whom the banks may ask about the transfer. */
  readonly user: UserDataModel | null;
}

export const contactPersonOf = ({ name }: UserDataModel): string | null => name?.slice(0, 34) ?? null;
export const contactNumberOf = ({ phoneSms }: UserDataModel): string | null => phoneDigits(phoneSms);

const text = (label: string, hint: string, maxLength: number) =>
  new FormFieldControl<string>({
    label,
    hint,
    maxLength,
    required: true,
    validators: [FormValidators.maxLength(maxLength)],
  });

const controlsFor = ({
  accounts,
  commissionAccounts,
  currencies,
  choices,
  settings,
  user,
}: ForeignFormData) => ({
  accountId: accountField('Z RACHUNKU', accounts),
  commissionAccountId: accountField('RACHUNEK DO POBRANIA PROWIZJI', commissionAccounts),
  recipientName: bankTextField('NAZWA ODBIORCY', 'Wpisz lub wybierz odbiorcę z listy', 70),
  recipientNrb: new FormFieldControl<string>({
    label: 'NUMER RACHUNKU (IBAN)',
    hint: 'Podaj numer rachunku odbiorcy',
    maxLength: 35,
    required: true,
    validators: [FormValidators.maxLength(35), ibanValidator, lettersAndDigitsValidator],
    clean: bareNumber,
  }),
  foreignRecipientCountryId: new FormFieldControl<CountryEntry>({
    label: 'KRAJ BANKU ODBIORCY',
    hint: 'Wyszukaj kraj banku odbiorcy',
    required: true,
    options: choices.countries.map((country) => ({ value: country, label: country.name })),
  }),
  foreignBic: text('KOD BIC/SWIFT', 'Podaj kod BIC/SWIFT banku odbiorcy', 16),
  foreignBankName: text('NAZWA BANKU ODBIORCY', 'Podaj nazwę banku odbiorcy', 255),
  ...transferFields(currencies),
  amountInWords: bankTextField('KWOTA SŁOWNIE', 'Podaj kwotę przelewu słownie', 140),
  foreignTransactionCosts: new FormFieldControl<string>({
    label: 'KOSZTY PRZELEWU POKRYWA',
    hint: stripHtml(settings.foreignTransactionCostsDescription),
    required: true,
    options: choices.costs,
  }),
  foreignOrderType: new FormFieldControl<string>({ label: 'Tryb realizacji', required: true }),
  foreignCurrencyDate: new FormFieldControl<string>({ label: 'Data waluty', required: true }),
  contactPerson: new FormFieldControl<string>({
    label: 'OSOBA DO KONTAKTU',
    hint: 'Podaj osobę do kontaktu',
    value: user && contactPersonOf(user),
    maxLength: 34,
    required: true,
    validators: [FormValidators.allowedCharacters, FormValidators.maxLength(34)],
  }),
  notifySmsNumber: new FormFieldControl<string>({
    label: 'NUMER KONTAKTOWY',
    hint: 'Podaj numer kontaktowy',
    value: user && contactNumberOf(user),
    maxLength: 9,
    required: true,
    validators: [phoneValidator],
  }),
});

/** To an account in another country. */
export class PaymentExternalForm extends PaymentForm<ReturnType<typeof controlsFor>> {
  constructor(private readonly foreign: ForeignFormData) {
    super(controlsFor(foreign), foreign);
    const { recipientNrb, currencyId, amount } = this.controls;
    recipientNrb.follow((iban) => this.applyCountryFromIban(iban));
    currencyId.follow((id) => this.applyCurrencyOptions(id));
    for (const control of [amount, currencyId]) control.follow(() => this.updateAmountInWords());
    void this.checkRegulations(orderTypeNumber('EX'));
  }

  static async create(): Promise<PaymentExternalForm> {
    const [data, commissionAccounts, currencies, choices, user] = await Promise.all([
      loadPaymentFormData(foreignAccounts, 'EX'),
      domesticAccounts.requireAccounts(),
      loadCurrencies('foreign'),
      loadForeignChoices(),
      loadUser(),
    ]);
    return new PaymentExternalForm({ ...data, commissionAccounts, currencies, choices, user });
  }

  /** The currency that the recipient gets. */
  get currency(): string | null {
    return this.controls.currencyId.chosenLabel;
  }

  private applyCountryFromIban(iban: string | null): void {
    const prefix = iban?.slice(0, 2).toUpperCase();
    const country = this.foreign.choices.countries.find(({ symbol }) => symbol === prefix);
    derive(this.controls.foreignRecipientCountryId, country);
  }

  private applyCurrencyOptions(currencyId: number | null): void {
    const { foreignOrderType, foreignCurrencyDate } = this.controls;
    const { orderTypes, currencyDates } = this.foreign.choices;
    for (const [control, all] of [
      [foreignOrderType, orderTypes],
      [foreignCurrencyDate, currencyDates],
    ] as const) {
      const options = offeredFor(currencyId, all);
      control.setOptions(options).setValue(options[0]!.value);
    }
  }

  private updateAmountInWords(): void {
    const { amount, amountInWords } = this.controls;
    derive(amountInWords, amountToWords(amount.value, this.currency));
  }
}

/** Fills a field whose value follows from another field. While it is empty for that reason, it shows no error. */
function derive<V>(control: FormFieldControl<V>, value: V | undefined): void {
  if (value) control.enter(value);
  else control.setValue(null).clearErrors();
}
