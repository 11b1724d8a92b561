/*
 * Checks the wording of the schedule texts against the real Polish translations, covering plural
 * forms, missing values and orders without an end.
 */
import { expect, it } from 'vitest';
import { setTranslations, TranslationMap } from '../../core/translate.ts';
import { StandingOrder } from '../../models/standingOrders.ts';
import pl from '../../resources/lang/pl.json';
import { lastRealizationText, repeatEveryText } from './scheduleTexts.ts';

// The helpers translate at the moment they are called, so the map has to be set before the cases
// run.
setTranslations(new TranslationMap('pl', pl));

// Polish nouns follow the last digits: 22 takes "miesiące", yet 12 takes "miesięcy". A count of 1
// drops the number, and an unknown unit or a null period ends in dashes.
it.each([
  ['M', 1, 'Co miesiąc'],
  ['D', 1, 'Co dzień'],
  ['M', 22, 'Co 22 miesiące'],
  ['M', 12, 'Co 12 miesięcy'],
  ['D', 7, 'Co 7 dni'],
  ['?', 7, 'Co ---'],
  ['M', null, 'Co ---'],
])('an order repeated by "%s" and %s: "%s"', (repeatType, period, text) => {
  expect(repeatEveryText(new StandingOrder({ repeatType, period }))).toBe(text);
});

it('says of an order without an end that it has none, whatever date the bank sends', () => {
  const dateLastRealization = '2027-01-05';
  expect(lastRealizationText(new StandingOrder({ endType: '2', dateLastRealization }))).toBe('Bezterminowo');
  expect(lastRealizationText(new StandingOrder({ endType: '1', dateLastRealization }))).toBe(
    '5 stycznia 2027',
  );
});
