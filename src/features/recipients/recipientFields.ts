import { fetchTemplates } from '../../api/recipients.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { translate } from '../../core/translate.ts';
import type { Recipient, RecipientTemplate } from '../../models/recipients.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FormValidators, onceFinished } from '../../ui/forms/validators.ts';

/** Whom the customer has saved by now, whatever was kept of an earlier answer. */
export async function loadTemplates(): Promise<RecipientTemplate[]> {
  const { data, isNoContent } = await send(fetchTemplates().setCacheEnabled(false));
  if (isNoContent) return [];
  if (!data?.templates) throw new AnswerError('The answer holds no recipients.');
  return data.templates.filter((template) => template !== null);
}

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

/** What he says of every recipient but a phone number. */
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
