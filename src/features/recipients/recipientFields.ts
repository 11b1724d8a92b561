import { fetchWhole } from '../../core/lists/fetchWhole.ts';
import { lists } from '../../core/lists/lists.ts';
import { translate } from '../../core/translate.ts';
import type { Recipient, RecipientTemplate } from '../../models/recipients.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FormValidators, onceFinished } from '../../ui/forms/validators.ts';
import { allRecipientTypes } from './paymentRecipientBloc.ts';

/** Whom the customer has saved by now. */
export const loadTemplates = () => fetchWhole(lists.recipients(allRecipientTypes));

const recipientNameUniqueValidator = (names: readonly (string | null)[]) =>
  onceFinished<string>((value) =>
    names.includes(value) ? translate('validator_recipient_nameAlreadyExist') : null,
  );

/** What the customer calls somebody whom he saves. */
export const recipientNameField = (saved: readonly Recipient[]) =>
  new FormFieldControl<string>({
    label: 'PRZYJAZNA NAZWA',
    hint: 'Podaj przyjazną nazwę odbiorcy',
    required: true,
    maxLength: 70,
    validators: [
      recipientNameUniqueValidator(saved.map(({ name }) => name)),
      FormValidators.allowedCharacters,
      FormValidators.minLength(3),
      FormValidators.maxLength(70),
    ],
  });

/** What the customer says of every recipient but a phone number. */
export const recipientFields = (saved: readonly RecipientTemplate[]) => ({
  saveAccountId: new FormFieldControl<boolean>({
    label: 'Zachowaj numer rachunku',
    required: true,
    value: true,
  }),
  name: recipientNameField(saved),
  favorite: new FormFieldControl<boolean>({
    label: 'Ulubiony',
    hint: 'Ulubieni odbiorcy pojawią się na pierwszych pozycjach na liście odbiorców.',
    required: true,
    value: false,
  }),
});

/** A sum is optional: the customer may pay another one each time. */
export const recipientAmountField = () =>
  new FormFieldControl<string>({
    label: 'KWOTA',
    hint: 'Podaj kwotę przelewu',
    maxLength: 12,
    validators: [FormValidators.amountLimit],
  });
