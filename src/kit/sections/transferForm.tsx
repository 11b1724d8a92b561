/*
 * Assembles a whole domestic transfer form from the field views. The values live in one
 * `FormControlGroup`, created once; each field is bound to one of its controls, and the address
 * book button writes two of them together. The submit button gets both the group and `send`, which
 * only waits and raises a counter. That counter then replaces the fee note with the number of
 * transfers sent.
 */
import { useState } from 'react';
import type { Day } from '../../core/dates.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppTopBar } from '../../ui/bars/AppTopBar.tsx';
import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { AmountFormField } from '../../ui/fields/AmountFormField.tsx';
import { CheckboxField } from '../../ui/fields/CheckboxField.tsx';
import { DateField } from '../../ui/fields/DateField.tsx';
import { DecimalInputField } from '../../ui/fields/DecimalInputField.tsx';
import { DropdownSelectField } from '../../ui/fields/DropdownSelectField.tsx';
import { FieldPair } from '../../ui/fields/FieldPair.tsx';
import { FieldStack } from '../../ui/fields/FieldStack.tsx';
import { FormSubmitButton } from '../../ui/fields/FormSubmitButton.tsx';
import { OptionSelectField } from '../../ui/fields/OptionSelectField.tsx';
import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { FormControlGroup } from '../../ui/forms/formControlGroup.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FormValidators } from '../../ui/forms/validators.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import css from './transferForm.module.css';

interface Account {
  name: string;
  /**
   * Already spaced for display, unlike the form's own `number` control, which holds bare digits.
   */
  number: string;
  /**
   * Shown as PLN by `AccountView`, whatever currency is chosen in the form.
   */
  amount: number;
}

/**
 * The objects themselves serve as option values, so the chosen value is a whole `Account`. Kept at
 * module level, they stay identical for each form that is created.
 */
const accounts: Account[] = [
  { name: 'Konto osobiste', number: '36 1990 0001 0000 0000 2417 4417', amount: 12846.37 },
  { name: 'Konto oszczędnościowe', number: '91 1990 0001 0000 0000 2417 4418', amount: 40000 },
];

/**
 * Uses the label as the value too: options('PLN', 'EUR') gives { value: 'PLN', label: 'PLN' } and
 * the same for EUR. Labels within one list must therefore differ.
 */
const options = (...labels: string[]) => labels.map((label) => ({ value: label, label }));

/**
 * Account, amount, currency and type get no starting value here, while the other controls are
 * prefilled. The prefilled account number ends in 1, which its validator refuses, so the form
 * starts with a number that has to be replaced.
 */
function createForm() {
  const required = true;
  return new FormControlGroup(
    {
      account: new FormFieldControl<Account>({
        label: 'Z RACHUNKU',
        required,
        options: accounts.map((account) => ({
          value: account,
          label: account.name,
          // A function, so the element is made only when the view is asked for; `label` remains
          // the plain text for the same option.
          view: () => <AccountView account={account} />,
        })),
      }),
      name: new FormFieldControl<string>({
        label: 'NAZWA ODBIORCY',
        required,
        maxLength: 70,
        value: 'Marek Zieliński',
      }),
      addAddress: new FormFieldControl<boolean>({ label: 'Dodaj adres', required, value: false }),
      number: new FormFieldControl<string>({
        label: 'NUMER RACHUNKU',
        required,
        maxLength: 26,
        value: '91198000120000004410227731',
        validators: [(value) => (value?.endsWith('1') ? 'Nieprawidłowy numer rachunku' : null)],
      }),
      split: new FormFieldControl<boolean>({ label: 'Płatność podzielona', required, value: false }),
      amount: new FormFieldControl<string>({
        label: 'KWOTA',
        hint: 'Podaj kwotę przelewu',
        required,
        validators: [FormValidators.min(0, false), FormValidators.amountLimit],
      }),
      currency: new FormFieldControl<string>({ label: 'WALUTA', required, options: options('PLN', 'EUR') }),
      title: new FormFieldControl<string>({
        label: 'TYTUŁEM',
        required,
        maxLength: 140,
        value: 'Przelew środków',
      }),
      type: new FormFieldControl<string>({
        label: 'Typ przelewu',
        required,
        options: options('Standardowy', 'Natychmiastowy'),
      }),
      date: new FormFieldControl<Day>({ label: 'Data przelewu', required, value: '2025-12-18' }),
    },
    {},
  );
}

function AccountView({ account }: { account: Account }) {
  return (
    <span className={css.account}>
      <AppIconView name="wallet" size={40} colour="button-1" />
      <span>
        <b>{account.name}</b>
        <span className={css.number}>{account.number}</span>
        <AmountTextView amount={account.amount} currency="PLN" font="heading" weight={600} />
      </span>
    </span>
  );
}

/** A whole form, to see the fields together and to try out sending: it takes two seconds. */
function TransferForm() {
  // The group must survive re-renders, because it holds what was typed. Rebuilding it after a send
  // would reset the fields.
  const [form] = useState(createForm);
  // Counts finished sends. 0 is falsy, so the fee note stays until the first one ends and then
  // gives way to "Wysłano: 1".
  const [sent, setSent] = useState(0);
  const { controls } = form;

  function chooseRecipient(): void {
    // This number ends in 7, so the validator that refuses the prefilled one returns null for it.
    form.setValue({ name: 'Studio Alba sp. z o.o.', number: '36199000010000000024174417' });
  }

  // Passed as `onSubmit`, so the button receives a promise that resolves when the pretended
  // sending is over. There is no failing path.
  async function send(): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve, 2000));
    // The updater form adds to the latest count, not to the one this call saw two seconds earlier.
    setSent((count) => count + 1);
  }

  return (
    <>
      <AppTopBar title="Przelew krajowy" />
      <FieldStack className={css.form}>
        <OptionSelectField control={controls.account} />
        <div className={css.withButton}>
          <TextInputField control={controls.name} />
          <AppIconButton icon="address-book" label="Zapisani odbiorcy" onPress={chooseRecipient} />
        </div>
        <CheckboxField control={controls.addAddress} />
        <DecimalInputField control={controls.number} mask="00 0000 0000 0000 0000 0000 0000" />
        <CheckboxField control={controls.split} />
        <div className={css.amount}>
          <AmountFormField control={controls.amount} />
          <DropdownSelectField control={controls.currency} />
        </div>
        <TextInputField control={controls.title} />
        <FieldPair>
          <OptionSelectField control={controls.type} icon="send" compact />
          <DateField control={controls.date} />
        </FieldPair>
        <p className={css.fee} role="status">
          {sent ? `Wysłano: ${sent}` : 'Prowizja zgodnie z Taryfą opłat i prowizji Banku.'}
        </p>
        <FormSubmitButton form={form} label="DALEJ" onSubmit={send} />
      </FieldStack>
    </>
  );
}

export default { title: 'A whole form', View: TransferForm };
