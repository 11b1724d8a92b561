import type { TaxFormSymbol, TaxOfficeAccount } from '../../../models/dictionaries.ts';
import { FormFieldControl } from '../../../ui/forms/formFieldControl.ts';
import { type FormValidator, finishedValue } from '../../../ui/forms/formModel.ts';
import { FormValidators } from '../../../ui/forms/validators.ts';
import { idCardValidator, nipValidator, peselValidator, regonValidator } from '../identifierValidators.ts';
import { bareNrb, loadUser } from '../transferFields.ts';
import { loadFormSymbols, loadTaxOffices } from './taxDictionaries.ts';
import { mapUsPeriod, mapUsPeriodText, offerTaxPeriod, taxPeriodFields } from './taxPeriod.ts';

/** What a payment to a tax office, or a recipient that is saved for it, can be made of. */
export interface TaxFormData {
  readonly symbols: readonly TaxFormSymbol[];
  readonly offices: readonly TaxOfficeAccount[];
  readonly customerName: string | null;
}

export async function loadTaxFormData(): Promise<TaxFormData> {
  const [symbols, offices, user] = await Promise.all([loadFormSymbols(), loadTaxOffices(), loadUser()]);
  return { symbols, offices, customerName: user?.name ?? null };
}

/** The kinds of numbers by which a tax office knows somebody. */
export const taxIdentifierTypes: Readonly<Record<string, [name: string, ...FormValidator<string>[]]>> = {
  1: ['Dowód osobisty', idCardValidator],
  2: ['Paszport'],
  N: ['NIP', nipValidator],
  R: ['REGON', regonValidator],
  P: ['PESEL', peselValidator],
};

export const officeName = ({ name, place }: TaxOfficeAccount) => [name, place].filter(Boolean).join(' ');

export const taxFields = ({ symbols, customerName }: TaxFormData, nrb: FormValidator<string>) => ({
  usPayerName: new FormFieldControl<string>({
    label: 'NAZWA PŁATNIKA',
    hint: 'Wpisz lub wybierz nazwę płatnika z listy',
    value: customerName,
    required: true,
    maxLength: 70,
    validators: [FormValidators.allowedCharacters, FormValidators.maxLength(70)],
  }),
  usTypeIdentifier: new FormFieldControl<string>({
    label: 'TYP IDENTYFIKATORA',
    required: true,
    value: 'P',
    options: Object.entries(taxIdentifierTypes).map(([value, [label]]) => ({ value, label })),
  }),
  usIdentifier: new FormFieldControl<string>({
    label: 'IDENTYFIKATOR',
    hint: 'Podaj identyfikator',
    required: true,
  }),
  usFormSymbol: new FormFieldControl<TaxFormSymbol>({
    label: 'SYMBOL FORMULARZA',
    required: true,
    options: symbols.map((value) => ({ value, label: value.name })),
  }),
  recipientNrb: new FormFieldControl<string>({
    label: 'NUMER MIKRORACHUNKU PODATKOWEGO',
    hint: 'Podaj numer mikrorachunku podatkowego',
    required: true,
    maxLength: 26,
    validators: [nrb],
    clean: bareNrb,
  }),
  recipientAddKirUs: new FormFieldControl<boolean>({
    label: 'Nie znam numeru swojego mikrorachunku',
    required: true,
    value: false,
  }),
  kirId: new FormFieldControl<TaxOfficeAccount>({ label: 'URZĄD SKARBOWY', hint: 'Wybierz urząd' }),
  ...taxPeriodFields(),
  usCommitmentIdentifier: new FormFieldControl<string>({
    label: 'IDENTYFIKATOR ZOBOWIĄZANIA',
    hint: 'Podaj identyfikator zobowiązania',
    maxLength: 40,
    validators: [FormValidators.maxLength(40), FormValidators.allowedCharacters],
  }),
});

export type TaxControls = ReturnType<typeof taxFields>;

/** Ties the fields of a tax to each other: its symbol says whether it has a period, and which offices take it. */
export function followTaxFields(controls: TaxControls, { offices }: TaxFormData): void {
  const { usTypeIdentifier, usIdentifier, usFormSymbol, usPeriodType, kirId } = controls;
  usTypeIdentifier.follow((type) => {
    const [, ...validators] = taxIdentifierTypes[type ?? ''] ?? [''];
    usIdentifier.setValidators(validators);
    if (usIdentifier.value) usIdentifier.checkInBackground(finishedValue);
  });
  for (const control of [usFormSymbol, usPeriodType])
    control.follow(() => offerTaxPeriod(controls, usFormSymbol.value?.periodRequired === true));
  usFormSymbol.follow((symbol) => {
    const fitting = offices.filter(({ paymentType }) => paymentType === symbol?.paymentType);
    kirId.setOptions(fitting.map((office) => ({ value: office, label: officeName(office) })));
    if (fitting.length === 1) kirId.setValue(fitting[0]!);
  });
}

/** "PIT-36, M Miesiąc Maj 2026" */
export const formSymbolTitle = (controls: TaxControls): string =>
  [controls.usFormSymbol.value?.name, mapUsPeriodText(controls)].filter(Boolean).join(', ');

/** Where the tax goes: on the account of a tax office, or on the payer's own. */
export function taxRecipient({ recipientAddKirUs, kirId, recipientNrb }: TaxControls) {
  const office = recipientAddKirUs.value ? kirId.value : null;
  if (!office) return { label: 'Mój rachunek podatkowy', nrb: recipientNrb.value };
  const { usId, nrb, name, place } = office;
  return { label: officeName(office), nrb, name, place, usId };
}

/** The fields as the bank wants them. */
export const taxRequest = (controls: TaxControls) => ({
  usTypeIdentifier: controls.usTypeIdentifier.value,
  usIdentifier: controls.usIdentifier.value,
  usFormSymbol: controls.usFormSymbol.value?.name,
  ...mapUsPeriod(controls),
  usCommitmentIdentifier: controls.usCommitmentIdentifier.value,
  usPayerName: controls.usPayerName.value,
  kirId: taxRecipient(controls).usId,
});
