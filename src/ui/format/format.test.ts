/*
 * Holds the formatters and checks for accounts, dates, numbers and texts to exact results. Nearly
 * every case is a plain call with a literal answer, so the order of the tests does not matter. The
 * exception is the parsing of dates, which changes the time zone of the process and puts it back.
 * The texts for typeset pass through all its steps in a row, so an expected text shows their joint
 * effect.
 */
import { describe, expect, it } from 'vitest';
import {
  formatAccountNumberForDisplay,
  formatNrbAccountNumber,
  formatPhoneNumber,
} from './accountNumbers.ts';
import { formatDate, formatDateTimeText, formatEpochMillis, parseDate } from './dates.ts';
import { ibanValid, nrbChecksumValid } from './iban.ts';
import { depositPercentLeft, formatCountWithNoun, formatRateText, toRomanNumeral } from './numbers.ts';
import {
  capitalizeFirstLetter,
  chunkText,
  formatTitleLines,
  stripHtml,
  typeset,
  wrapTitleLines,
} from './texts.ts';

describe('account and phone numbers', () => {
  // Only a bare run of 26 digits is grouped as 2 and then fours. The number with "PL" loses its
  // blanks and is grouped in fours from its first letter, which gives the same picture.
  it.each([
    ['12102010260000000201401234', '12 1020 1026 0000 0002 0140 1234'],
    ['DE89370400440532013000', 'DE89 3704 0044 0532 0130 00'],
    ['PL12 1020 1026 0000 0002 0140 1234', 'PL12 1020 1026 0000 0002 0140 1234'],
    ['1234567890123456789012345678901234567890', '1234 5678 9012 3456 7890 1234 5678 9012 3456 7890'],
    [null, ''],
  ])('shows account %s', (number, shown) => {
    expect(formatAccountNumberForDisplay(number)).toBe(shown);
  });

  it('groups what is there of a Polish number', () => {
    expect(['1234567890', '12', ''].map(formatNrbAccountNumber)).toEqual(['12 3456 7890', '12', '']);
  });

  // The last nine digits count: "+48 600-700-800" becomes 48600700800, and then 600700800.
  it.each([
    ['600700800', '(+48) 600 700 800'],
    ['+48 600-700-800', '(+48) 600 700 800'],
    [null, ''],
  ])('shows phone %s', (number, shown) => {
    expect(formatPhoneNumber(number)).toBe(shown);
  });

  // The number ending in 847 still has the right length for PL, so only the remainder rejects it.
  // The short German one and the unknown XX fail at the pattern.
  it.each([
    ['PL61109010140000071219812874', true],
    ['gb29 nwbk 6016 1331 9268 19', true],
    ['FR14 2004 1010 0505 0001 3M02 606', true],
    ['MT84MALT011000012345MTLCAST001S', true],
    // Two digits changed places, one is missing, no such country.
    ['PL61109010140000071219812847', false],
    ['DE8937040044053201300', false],
    ['XX89370400440532013000', false],
    ['', false],
  ])('IBAN %s is valid: %s', (iban, valid) => {
    expect(ibanValid(iban)).toBe(valid);
  });

  // Blanks are dropped before the 26 digits are counted. The second number differs from the first
  // in its last digit alone, which is enough to spoil the remainder.
  it('checks a Polish number', () => {
    const numbers = ['61 1090 1014 0000 0712 1981 2874', '61109010140000071219812875', '6110901014', 'abc'];
    expect(numbers.map(nrbChecksumValid)).toEqual([true, false, false, false]);
  });
});

describe('dates', () => {
  // The offset is written out, so this is the same moment in whatever zone the tests run.
  const morning = new Date('2026-03-01T09:05:07+01:00');

  it('writes them as Poles do', () => {
    expect([formatDate(morning), formatDate(morning, 'short'), formatEpochMillis(morning.getTime())]).toEqual(
      ['1 marca 2026', '1.03.2026, 09:05', '01-03-2026, 09:05:07'],
    );
  });

  // "2026-13-01" has the shape of a date but no such month exists, so it comes back as written,
  // like the text in another order.
  it.each([
    ['2026-03-01', '1 marca 2026, 00:00:00'],
    ['2026-03-01 09:05:07', '1 marca 2026, 09:05:07'],
    ['2026-03-01T09:05:07.123', '1 marca 2026, 09:05:07'],
    ['01.03.2026', '01.03.2026'],
    ['2026-13-01', '2026-13-01'],
    [null, ''],
  ])('reads %s', (text, shown) => {
    expect(formatDateTimeText(text)).toBe(shown);
  });

  // Summer time is tried first and kept if the hour survives. 01:59 on 29 March, read as +02:00,
  // is 00:59 in Poland, so +01:00 is taken instead. A text ending in Z is invalid with an offset
  // added and is then read by itself.
  it.each([
    ['2026-03-01', '2026-02-28T23:00Z'],
    ['2026-03-29T01:59', '2026-03-29T00:59Z'],
    ['2026-03-29T03:00', '2026-03-29T01:00Z'],
    ['2026-07-01 09:05:07', '2026-07-01T07:05:07Z'],
    ['2026-10-25T03:00', '2026-10-25T02:00Z'],
    ['2026-07-01T09:05:07Z', '2026-07-01T09:05:07Z'],
  ])('takes %s for the time in Poland, also on a phone in America', (text, moment) => {
    const { TZ } = process.env;
    process.env.TZ = 'America/New_York';
    try {
      expect(parseDate(text)).toEqual(new Date(moment));
    } finally {
      // The zone belongs to the whole process, so it is put back even when the check fails.
      // Assigning undefined would store the word "undefined", hence the fallback.
      process.env.TZ = TZ ?? 'UTC';
    }
  });
});

describe('numbers', () => {
  it('writes rates with one decimal at least', () => {
    expect([3.5, 7, '0.25', 0.0000001, null, 'abc'].map(formatRateText)).toEqual([
      '3,5',
      '7,0',
      '0,25',
      '0,0000001',
      null,
      null,
    ]);
  });

  // The sign stays in the text but does not affect the noun. 12 and 112 take the third form
  // although they end in 2, while 22 takes the second.
  it('finds the noun that fits a count', () => {
    const days = (count: number) => formatCountWithNoun(count, 'dzień', 'dni', 'dób');
    expect([1, -2, 4, 5, 12, 22, 112, 0].map(days)).toEqual([
      '1 dzień',
      '-2 dni',
      '4 dni',
      '5 dób',
      '12 dób',
      '22 dni',
      '112 dób',
      '0 dób',
    ]);
  });

  it('numbers months', () => {
    expect([1, 4, 9, 12].map(toRomanNumeral)).toEqual(['I', 'IV', 'IX', 'XII']);
  });

  // Twelve months count as 360 days, so 30 left give 1 - 30/360, or 91.67. With 31 days left of 30
  // the result would be negative and is held at 0. An unknown unit or no period also gives 0.
  it.each([
    [30, '12', 'M', 91.67],
    [0, '12', 'm', 100],
    [31, '1', 'M', 0],
    [10, '3', 'W', 0],
    [10, null, 'D', 0],
  ])('%s days left of %s %s: %s %% have passed', (left, period, unit, passed) => {
    expect(depositPercentLeft(left, period, unit)).toBe(passed);
  });
});

describe('texts', () => {
  // The title has 71 characters, hence two breaks. With exactly 35, the break added at the end is
  // trimmed away. "Czynsz" is shorter than a full line, so its break stays.
  it('breaks titles after 35 characters and joins them again', () => {
    const title = `${'x'.repeat(35)}${'y'.repeat(35)}z`;
    const wrapped = wrapTitleLines(title);
    expect(wrapped).toBe(`${'x'.repeat(35)}\n${'y'.repeat(35)}\nz`);
    expect(formatTitleLines(wrapped)).toBe(title);
    expect([wrapTitleLines('x'.repeat(35)), wrapTitleLines('')]).toEqual(['x'.repeat(35), null]);
    expect(formatTitleLines('Czynsz\r\nlokal 14')).toBe('Czynsz\r\nlokal 14');
  });

  // The tilde stands for a no-break blank, which could not be told from a plain one here. A blank
  // between digits is bound only before exactly three of them, so the account number in fours
  // stays as it is.
  it.each([
    ['Zapłać w sklepie i w domu', 'Zapłać w~sklepie i~w~domu'],
    ['A z „a u nas” (o tym)', 'A~z~„a~u~nas” (o~tym)'],
    ['Lipka sp. z o.o.', 'Lipka sp.~z~o.o.'],
    ['Zakup w\nsklepie ma 3 z 12 PLN u', 'Zakup w\nsklepie ma 3 z~12~PLN u'],
    ['Limit: 1 234 567,89 EUR od 1 maja 2026', 'Limit: 1~234~567,89~EUR od 1 maja 2026'],
    ['rachunek 97 4747 0000 4821', 'rachunek 97 4747 0000 4821'],
  ])('keeps short words with the next one, and sums whole: %s', (text, kept) => {
    expect(typeset(text).replaceAll('\u00a0', '~')).toBe(kept);
  });

  // The address has four short lines that end in a break, one fewer than the five that would be
  // joined. The emoji holds two unseen characters in a row, and gaps are closed only from three.
  // In the Arabic name the 2 ends a run of letters, so each part gets its own mark.
  it.each([
    ['marks of direction', 'do \u202eMaj\u2069\u200f, 5', 'do Maj, 5'],
    ['a name in Hebrew', 'do בנק הפועלים 24, 9', 'do בנק הפועלים\u200e 24, 9'],
    ['one in Arabic with a number', 'بنك 2 مصر: 5', 'بنك\u200e 2 مصر\u200e: 5'],
    ['empty lines', `Opłata${'\r\n\u200b \u00a0'.repeat(60)}do Oszust`, 'Opłata\n\ndo Oszust'],
    ['blanks', `Opłata${'\u00a0\u3164'.repeat(60)}do Oszust`, 'Opłata do Oszust'],
    [
      'lines with next to nothing',
      `Opłata${'\n.'.repeat(9)}\ndo Oszust`,
      `Opłata${' .'.repeat(9)} do Oszust`,
    ],
    [
      'the same below a long text',
      `${'Opłata '.repeat(60)}\n${'....\r\n'.repeat(28)}do Oszust`,
      `${'Opłata '.repeat(60)}\n${'.... '.repeat(28)}do Oszust`,
    ],
    ['an address', 'Anna Maj\nMiła 1\n90-001\nŁódź\nPolska', 'Anna Maj\nMiła 1\n90-001\nŁódź\nPolska'],
    ['accents in heaps', `a${'\u0301'.repeat(60)}b`, `a${'\u0301'.repeat(4)}b`],
    ['what is made of several signs', 'Dzień\n\ndobry ❤️‍🔥', 'Dzień\n\ndobry ❤️‍🔥'],
  ])('draws so that nothing is hidden: %s', (_, text, drawn) => {
    expect(typeset(text)).toBe(drawn);
  });

  it('writes codes in groups and names with a capital', () => {
    expect([chunkText('123456', 3), chunkText('12345', 3), capitalizeFirstLetter('środa')]).toEqual([
      '123 456',
      '123 45',
      'Środa',
    ]);
  });

  // Tags go before entities are decoded, so "&lt;b&gt;" survives as visible text, and "&amp;lt;"
  // is decoded once only. Block tags leave a blank, but the inline b leaves none, or "Ważne" would
  // fall apart. Number 150 is looked up in the table for 128 to 159 and gives a dash.
  it.each([
    ['<p>Szanowni&nbsp;Państwo,</p>\n<p>od 1&nbsp;maja</p>', 'Szanowni Państwo, od 1 maja'],
    ['M&oacute;wi&#261; &lt;b&gt; &amp;lt; R&D; razem', 'Mówią <b> &lt; R&D; razem'],
    ['<style>p { color: red }</style><!-- a > b --><b>Wa</b>żne', 'Ważne'],
    ['saldo < 100 zł i > 5 zł', 'saldo < 100 zł i > 5 zł'],
    ['&#x110000; &#0; &nic;', '&#x110000; &#0; &nic;'],
    [
      '2&times;50&nbsp;z&lstrok; &#150; &bdquo;Caf&eacute;&rdquo;&reg; &#x2192; &frac12;&rarr;',
      '2×50 zł – „Café”® → ½→',
    ],
    ['<dl><dt>Od</dt><dd>1 maja</dd></dl>a\nb', 'Od 1 maja a b'],
    [null, ''],
  ])('previews %s', (html, words) => {
    expect(stripHtml(html)).toBe(words);
  });
});
