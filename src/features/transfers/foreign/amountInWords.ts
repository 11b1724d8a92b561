/** For 1, for 2 to 4, and for more. */
type WordForms = readonly [one: string, few: string, many: string];

const list = (words: string) => words.split(' ');

const units = list('jeden dwa trzy cztery pięć sześć siedem osiem dziewięć');
const teens = list(
  'dziesięć jedenaście dwanaście trzynaście czternaście piętnaście szesnaście siedemnaście osiemnaście dziewiętnaście',
);
const tens = list(
  'dziesięć dwadzieścia trzydzieści czterdzieści pięćdziesiąt sześćdziesiąt siedemdziesiąt osiemdziesiąt dziewięćdziesiąt',
);
const hundreds = list('sto dwieście trzysta czterysta pięćset sześćset siedemset osiemset dziewięćset');

/** What follows each group of three digits but the last one, from the thousands up. */
const scales: readonly WordForms[] = [
  ['tysiąc', 'tysiące', 'tysięcy'],
  ['milion', 'miliony', 'milionów'],
  ['miliard', 'miliardy', 'miliardów'],
];

const currencies: Readonly<Record<string, readonly [main: WordForms, minor: WordForms]>> = {
  PLN: [
    ['złoty', 'złote', 'złotych'],
    ['grosz', 'grosze', 'groszy'],
  ],
  EUR: [
    ['euro', 'euro', 'euro'],
    ['eurocent', 'eurocenty', 'eurocentów'],
  ],
  USD: [
    ['dolar', 'dolary', 'dolarów'],
    ['cent', 'centy', 'centów'],
  ],
  GBP: [
    ['funt', 'funty', 'funtów'],
    ['pens', 'pensy', 'pensów'],
  ],
};

const joined = (words: readonly (string | undefined)[]) => words.filter(Boolean).join(' ');

function pluralForm(forms: WordForms | undefined, count: number): string | undefined {
  if (count === 1) return forms?.[0];
  const isFew = [2, 3, 4].includes(count % 10) && ![12, 13, 14].includes(count % 100);
  return forms?.[isFew ? 1 : 2];
}

function threeDigitWords(count: number): string {
  const digit = (place: number) => Math.floor(count / place) % 10;
  const ten = digit(10);
  const rest = ten === 1 ? [teens[digit(1)]] : [tens[ten - 1], units[digit(1) - 1]];
  return joined([hundreds[digit(100) - 1], ...rest]);
}

function numberToWords(count: number): string {
  const groups = count.toLocaleString('en').split(',').map(Number);
  const words = groups.flatMap((group, index) =>
    group > 0 ? [threeDigitWords(group), pluralForm(scales[groups.length - index - 2], group)] : [],
  );
  return joined(words);
}

/** "1234,56" in PLN: "jeden tysiąc dwieście trzydzieści cztery złote pięćdziesiąt sześć groszy". */
export function amountToWords(amount: string | null, currency: string | null): string {
  const [whole, fraction = ''] = (amount ?? '').split(/[.,]/);
  const [main, minor] = currencies[currency ?? ''] ?? [];
  const parts = [
    [Number(whole), main],
    [Number(fraction.padEnd(2, '0')), minor],
  ] as const;
  return parts
    .filter(([count]) => count > 0)
    .map(([count, forms]) => joined([numberToWords(count), pluralForm(forms, count)]))
    .join(main ? ' ' : ' i ');
}
