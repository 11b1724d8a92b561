import { type TranslateKeys, translate } from '../../core/translate.ts';
import { ibanValid, nrbChecksumValid } from '../../ui/format/iban.ts';
import { onceFinished } from '../../ui/forms/validators.ts';
import { idCardValid, nipValid, peselValid, regonValid, taxMicroAccountValid } from './tax/taxIdentifiers.ts';

const fitting = (isValid: (text: string) => boolean, message: TranslateKeys) =>
  onceFinished<string>((value) => (isValid(value ?? '') ? null : translate(message)));

export const nrbValidator = fitting(nrbChecksumValid, 'validator_nrb');
export const ibanValidator = fitting(ibanValid, 'validator_iban');
export const lettersAndDigitsValidator = fitting(
  (text) => /^[a-zA-Z\d\s]*$/.test(text),
  'validator_onlyLettersAndNumbers',
);
export const phoneValidator = fitting((text) => /^[1-9]\d{8}$/.test(text), 'validator_phone');
export const nipValidator = fitting(nipValid, 'validator_nip');
export const regonValidator = fitting(regonValid, 'validator_regon');
export const peselValidator = fitting(peselValid, 'validator_pesel');
export const idCardValidator = fitting(idCardValid, 'validator_id');
export const taxMicroAccountValidator = fitting(taxMicroAccountValid, 'validator_irp');
