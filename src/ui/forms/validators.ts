import { translate } from '../../core/translate.ts';
import { formatAmountCompact, isAmountAbove, isAmountBelow } from '../format/amount.ts';
import type { FormValidator } from './formModel.ts';

const qrCharacters = /^[a-zA-Z0-9 ,./\-@#&*æêñóœŸ¿¥ÆÊ£ÑŹÓŒąćęłńóśźżĄĆĘŁŃŚŻ¯_]+$/;

/** What banks pass on in a name or a title. */
const allowedCharacters = /^[\w \t\r\n!$%=#&()<>^*,\-.:+;?[\]{}/@`'"\\ĄąĆćĘęŁłŃńÓóŚśŻżŹź]+$/;

/** Names the characters that are not allowed, as far as the customer can see them. */
function illegalCharactersText(value: string): string {
  const characters = Array.from(new Intl.Segmenter('pl').segment(value), ({ segment }) => segment);
  const seen = characters.filter((one) => !allowedCharacters.test(one) && !/^[\p{C}\p{Z}\p{M}]+$/u.test(one));
  const illegal = [...new Set(seen)];
  if (illegal.length === 0) return translate('validator_illegalChars');
  const noun = illegal.length === 1 ? 'znak' : 'znaki';
  return translate('validator_illegalCharsSeen', { noun, characters: illegal.join(' ') });
}

/** Stays silent while the customer types and while the field is empty; sending the form checks both. */
export function onceFinished<V>(validator: FormValidator<V>): FormValidator<V> {
  return (value, trigger) => (trigger.isFocused || trigger.isEmpty ? null : validator(value, trigger));
}

/** Also checks while the customer types, but not a text that he is still making longer. */
export function unlessGrowing<V>(validator: FormValidator<V>): FormValidator<V> {
  return (value, trigger) => (trigger.isFocused && trigger.isGrowing ? null : validator(value, trigger));
}

/** The checks that the forms of all features share. */
export const FormValidators = {
  notEmpty: onceFinished<unknown>((value) =>
    value === null || value === '' ? translate('validator_notEmpty') : null,
  ),

  /** Only characters that a transfer code can carry. */
  qrChars: onceFinished<string>((value) =>
    qrCharacters.test(value ?? '') ? null : translate('validator_qrChars'),
  ),

  allowedCharacters: onceFinished<string>((value) =>
    allowedCharacters.test(value ?? '') ? null : illegalCharactersText(value ?? ''),
  ),

  integer: onceFinished<string>((value) =>
    /^\s*[+-]?\d+\s*$/.test(value ?? '') ? null : translate('validator_int'),
  ),

  max: (max: number) =>
    onceFinished<string>((value) =>
      isAmountBelow(value, max, true)
        ? null
        : translate('validator_lessThenEqual', { max: formatAmountCompact(max) }),
    ),

  min: (min: number, inclusive: boolean) =>
    onceFinished<string>((value) =>
      isAmountAbove(value, min, inclusive)
        ? null
        : translate(inclusive ? 'validator_greaterThenEqual' : 'validator_greaterThen', {
            min: formatAmountCompact(min),
          }),
    ),

  /** Blanks around a text do not count. */
  minLength: (minLength: number) =>
    onceFinished<string>((value) =>
      (value ?? '').trim().length >= minLength
        ? null
        : translate('validator_minLengthEqual', { minLength: String(minLength) }),
    ),

  maxLength: (maxLength: number) =>
    unlessGrowing<string>((value) =>
      (value?.length ?? 0) <= maxLength
        ? null
        : translate('validator_maxLengthEqual', { maxLength: formatAmountCompact(maxLength) }),
    ),

  /** The most that any transfer may carry. */
  amountLimit: onceFinished<string>((value) =>
    isAmountBelow(value, 100_000_000) ? null : translate('validator_amountLessThen'),
  ),

  listNotEmpty: (message: string) =>
    onceFinished<readonly unknown[]>((value) => (value?.length === 0 ? message : null)),
};
