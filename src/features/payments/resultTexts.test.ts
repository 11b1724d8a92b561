import { expect, it } from 'vitest';
import { dayFromToday } from '../../core/dates.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import type { ItemDecision } from './itemDecision.ts';
import type { ItemStatus } from './itemStatus.ts';
import type { PaymentSummary } from './paymentKind.ts';
import { packageTexts, recipientTexts, topUpTexts, transferTexts } from './paymentTexts.ts';
import { resultSummary } from './resultSummary.ts';
import { resultTexts } from './resultTexts.ts';

type Statuses = readonly (ItemStatus | null)[];
const at = (status: number, mobileActions: string | null = null): ItemStatus => ({ status, mobileActions });

/** What the customer reads, in one line. */
function read(texts: object, decision: ItemDecision & Partial<Parameters<typeof resultTexts>[1]>): string {
  const { title, notes, mark = 'done' } = resultTexts(texts as never, decision as never);
  return `${mark}: ${[title, ...notes].join(' | ')}`;
}

const unsigned = at(1, 'sign,signAndRealization');
const enters: ItemDecision = { action: 'create', button: 'confirm' };
const signs: ItemDecision = { action: 'sign', button: 'sign', before: unsigned };
const sends: ItemDecision = { action: 'signAndRealization', button: 'confirm', before: unsigned };
const passesOn: ItemDecision = {
  action: 'realization',
  button: 'realization',
  before: at(3, 'realization,revertSign'),
};
const takesBack: ItemDecision = { action: 'revertSign', button: 'confirm', before: at(6, 'revertSign') };
const deletes: ItemDecision = { action: 'delete', button: 'confirm', before: at(3, 'delete') };

/** A bank may want the PIN for what others only have confirmed. */
const withPin = (decision: ItemDecision): ItemDecision[] => [
  decision,
  { ...decision, button: 'signAndConfirm' },
];

/** All that a customer can do with a payment, in the order of the table below. */
const ways: readonly (readonly ItemDecision[])[] = [
  withPin(enters),
  [signs, { action: 'create', button: 'sign' }],
  [sends, { action: 'create', button: 'signAndRealization' }],
  [passesOn],
  withPin(takesBack),
  withPin(deletes),
];

const notSent = 'waiting: Przelew został podpisany | Przelew nie został jeszcze wysłany.';
const others = 'waiting: Przelew został podpisany | Przelew czeka jeszcze na podpis innej osoby.';
const signed = 'waiting: Przelew został podpisany | Przelew czeka na przekazanie do realizacji.';
const again = 'waiting: Przelew trzeba podpisać ponownie | Podpis już nie obowiązuje.';
const taken = 'done: Przelew został przyjęty';
const sent = 'done: Przelew został wysłany';
const passed = 'done: Przelew został przekazany do realizacji';
const partly = 'done: Przelew został wysłany częściowo';
const refused = 'failed: Operacja nie zostanie wykonana | Limit.';
const gone = 'failed: Przelew został usunięty';
const heard = 'waiting: Wycofanie podpisu zostało przyjęte | Bank jeszcze go nie potwierdził.';
const heardToo = heard.replace('Wycofanie podpisu', 'Usunięcie operacji');
const revoked = 'done: Podpis został wycofany | Przelew nie zostanie wysłany.';
const deleted = 'done: Przelew został usunięty';
const late = 'failed: Przelew został wysłany | Na wycofanie podpisu było już za późno.';
const lateToo = late.replace('wycofanie podpisu', 'usunięcie operacji');

const each = (...statuses: number[]): Statuses[] => statuses.map((status) => [at(status)]);
function word(name: string): string[] {
  const inBank = (title: string) => `waiting: ${title} | Status: ${name}.`;
  const [has, hasSigned] = [inBank('Przelew został przyjęty'), inBank('Przelew został podpisany')];
  const hears = ['Wycofanie podpisu', 'Usunięcie operacji'].map((what) => inBank(`${what} zostało przyjęte`));
  return [has, hasSigned, has, has, ...hears];
}

// biome-ignore format: a table
it.each<[string, Statuses[], string[]]>([
  // What the bank has told since: what he reads who enters, signs, sends, passes on, takes back and deletes.
  ['nothing', [[], [at(-4)], [at(102)]], [taken, notSent, sent, passed, heard, heardToo]],
  ['that he may sign', [[at(1, 'sign')], [at(2, 'sign')], [at(25, 'sign')]], [taken, notSent, sent, again, revoked, heardToo]],
  ['that he may sign again', [[at(2, 'revertSign'), at(1, 'sign')], [at(3), at(2, 'sign')]], [again, again, again, again, revoked, heardToo]],
  ['that others may sign', [[at(2, 'revertSign')], [at(25, 'revertSign')]], [others, others, others, others, heard, heardToo]],
  ['that others may sign, and no actions', each(2, 25), [others, others, others, others, revoked, heardToo]],
  ['that all have signed', [[at(3, 'realization')]], [signed, signed, signed, passed, revoked, heardToo]],
  ['that it was sent', each(4, 5, 7, 8, 10, 26, 28, 29, 108), [sent, sent, sent, passed, late, lateToo]],
  ['that it was sent, and then nothing', [[at(8), null]], [sent, sent, sent, passed, late, lateToo]],
  ['that a part was sent', [[at(24)], [at(24), null]], [partly, partly, partly, partly, ...[late, lateToo].map((text) => text.replace('wysłany', 'wysłany częściowo'))]],
  ['why it does not happen', each(9, 15, 22, 23, 104).map(([now]) => [{ ...now!, reason: 'Limit.' }]), [refused, refused, refused, refused, revoked, deleted]],
  ['that there is no such item', [[null]], [gone, gone, gone, gone, revoked, deleted]],
  ['that it waits for money', each(21), word('czeka na wolne środki')],
  ['that it was stopped', each(201), word('wstrzymany')],
  ['a new status', each(999), word('nieznany')],
  ['a status in its own words', [[{ ...at(14), statusName: 'anulujemy' }]], word('anulujemy')],
])('the bank has told %s', (_, answers, texts) => {
  for (const statuses of answers)
    for (const [index, decisions] of ways.entries())
      for (const decision of decisions)
        expect(read(transferTexts, { ...decision, statuses }), JSON.stringify({ decision, statuses })).toBe(texts[index]);
});

it('a missing list of actions is no news', () => {
  expect(read(transferTexts, { ...signs, statuses: [at(1)] })).toBe(notSent);
  expect(read(transferTexts, { ...takesBack, before: at(2, 'revertSign'), statuses: [at(2)] })).toBe(heard);
});

it('it is not too late to take back what is planned as long as the bank offers that', () => {
  const statuses = [at(4, 'revertSign')];
  expect(read(transferTexts, { ...takesBack, before: passesOn.before!, statuses })).toBe(heard);
  expect(read(transferTexts, { ...takesBack, statuses: [...statuses, at(5, '')] })).toBe(late);
});

it('who signs elsewhere what somebody has changed reads that no more of it is up to him', () => {
  const changed = [at(2, 'sign')];
  for (const decision of [signs, sends, passesOn]) {
    expect(read(transferTexts, { ...decision, statuses: [at(3), ...changed] })).toBe(again);
    expect(read(transferTexts, { ...decision, statuses: [at(3), ...changed, at(2, 'revertSign')] })).toBe(
      others,
    );
  }
});

it('who signs again elsewhere has taken the signature back all the same', () => {
  const statuses = [at(2, 'sign'), at(3, 'revertSign')];
  expect(read(transferTexts, { ...takesBack, statuses })).toBe(revoked);
  expect(read(transferTexts, { ...takesBack, statuses: [...statuses, at(8)] })).toBe(
    'failed: Przelew został wysłany',
  );
  expect(read(transferTexts, { ...takesBack, statuses: [...statuses, at(21)] })).toBe(
    'waiting: Podpis został wycofany | Status: czeka na wolne środki.',
  );
});

const unpacks: ItemDecision = { action: 'unpack', button: 'confirm', before: at(2, 'unpack') };
/** The status of an item that is being withdrawn. */
const half = at(12, 'sign,signAndRealization');
const [confirms, orders] = [
  { ...signs, before: half },
  { ...sends, before: half },
];
const passesOnWithdrawal = { ...passesOn, before: at(13, 'realization,revertSign') };

// biome-ignore format: a table
it.each<[string, object, ItemDecision, Statuses, string]>([
  ['top-up', topUpTexts, signs, [], 'waiting: Doładowanie zostało podpisane | Doładowanie nie zostało jeszcze zlecone.'],
  ['top-up', topUpTexts, signs, [at(2)], 'waiting: Doładowanie zostało podpisane | Doładowanie czeka jeszcze na podpis innej osoby.'],
  ['top-up', topUpTexts, signs, [at(3), at(1)], 'waiting: Doładowanie trzeba podpisać ponownie | Podpis już nie obowiązuje.'],
  ['top-up', topUpTexts, signs, [at(8)], 'done: Doładowanie zostało zlecone'],
  ['top-up', topUpTexts, signs, [null], 'failed: Doładowanie zostało usunięte'],
  ['top-up', topUpTexts, takesBack, [at(1)], 'done: Podpis został wycofany | Doładowanie nie zostanie zrealizowane.'],
  ['package', packageTexts, signs, [], 'waiting: Paczka została podpisana | Paczka nie została jeszcze wysłana.'],
  ['package', packageTexts, sends, [at(2)], 'waiting: Paczka została podpisana | Paczka czeka jeszcze na podpis innej osoby.'],
  ['package', packageTexts, signs, [at(3), at(1)], 'waiting: Paczkę trzeba podpisać ponownie | Podpis już nie obowiązuje.'],
  ['package', packageTexts, passesOn, [at(24)], 'done: Paczka została wysłana częściowo'],
  ['package', packageTexts, passesOn, [at(107)], 'waiting: Paczka została przyjęta | Przelewy z tej paczki mają różne statusy. Sprawdź je w zleceniach i paczkach.'],
  ['package', packageTexts, passesOn, [null], 'failed: Paczka została wypakowana lub usunięta'],
  ['package', packageTexts, unpacks, [at(2, 'sign,unpack')], heard.replace('Wycofanie podpisu', 'Wypakowanie przelewów')],
  ['package', packageTexts, unpacks, [at(107)], 'waiting: Wypakowanie przelewów zostało przyjęte | Przelewy z tej paczki mają różne statusy. Sprawdź je w zleceniach i paczkach.'],
  ['package', packageTexts, unpacks, [null], 'done: Przelewy zostały wypakowane'],
  ['withdrawal', transferTexts, confirms, [], 'waiting: Anulowanie zostało podpisane | Anulowanie nie zostało jeszcze wysłane.'],
  ['withdrawal', transferTexts, orders, [], 'done: Anulowanie zostało wysłane'],
  ['withdrawal', packageTexts, orders, [at(12, 'revertSign')], 'waiting: Anulowanie zostało podpisane | Anulowanie czeka jeszcze na podpis innej osoby.'],
  ['withdrawal', transferTexts, confirms, [at(13)], 'waiting: Anulowanie zostało podpisane | Anulowanie czeka na przekazanie do realizacji.'],
  ['withdrawal', transferTexts, orders, [at(14)], 'waiting: Anulowanie zostało przyjęte | Status: w trakcie anulowania.'],
  ['withdrawal', packageTexts, orders, [at(107)], 'waiting: Anulowanie zostało przyjęte | Przelewy z tej paczki mają różne statusy. Sprawdź je w zleceniach i paczkach.'],
  ['withdrawal', transferTexts, passesOnWithdrawal, [at(15)], 'done: Operacja została anulowana'],
  ['withdrawal', transferTexts, passesOnWithdrawal, [at(4)], 'failed: Operacja nie została anulowana | Status: przekazany do realizacji.'],
  ['withdrawal', packageTexts, passesOnWithdrawal, [at(24)], 'failed: Operacja nie została anulowana | Status: częściowo zrealizowany.'],
  ['withdrawal', transferTexts, { ...takesBack, before: half }, [at(11, 'sign')], 'done: Podpis został wycofany'],
])('of a %s: %#', (_, texts, decision, statuses, text) => {
  expect(read(texts, { ...decision, statuses })).toBe(text);
});

const [today, tomorrow] = [dayFromToday(), dayFromToday(1)];
const day = `Data przelewu: ${formatDateText(tomorrow)}`;

it.each<[string | null, ItemDecision, Statuses, string]>([
  [today, sends, [], 'done: Przelew został wysłany'],
  [null, sends, [], 'done: Przelew został wysłany'],
  [tomorrow, sends, [], `done: Przelew został zaplanowany | ${day}`],
  [`${tomorrow}T00:00:00`, passesOn, [], `done: Przelew został przekazany do realizacji | ${day}`],
  [tomorrow, enters, [], `done: Przelew został przyjęty | ${day}`],
  [tomorrow, signs, [at(3)], signed],
  [tomorrow, signs, [at(4)], `done: Przelew został zaplanowany | ${day}`],
  [
    tomorrow,
    takesBack,
    [at(4)],
    `failed: Przelew został zaplanowany | Na wycofanie podpisu było już za późno. | ${day}`,
  ],
])('for %s he reads the day on which it leaves: %#', (paymentDate, decision, statuses, text) => {
  expect(read(transferTexts, { ...decision, paymentDate, statuses })).toBe(text);
});

it.each<[number, ItemDecision, Statuses, string]>([
  [2, signs, [], 'Paczka czeka jeszcze na podpis innej osoby.'],
  [2, sends, [], 'Paczka czeka jeszcze na podpis innej osoby.'],
  [1, signs, [], 'Paczka czeka na przekazanie do realizacji.'],
  [2, passesOn, [], 'Paczka została przekazana do realizacji'],
  // A colleague has signed meanwhile.
  [2, signs, [at(2, 'sign')], 'Paczka nie została jeszcze wysłana.'],
])(
  'with %i to sign a package, and nothing booked yet, he reads: %#',
  (signStepsLeft, decision, statuses, text) => {
    expect(read(packageTexts, { ...decision, signStepsLeft, statuses })).toContain(text);
  },
);

it('reads what became of it where the bank does not say why', () => {
  const text = 'failed: Operacja nie zostanie wykonana | Status: usunięty.';
  expect(read(transferTexts, { ...sends, statuses: [at(22)] })).toBe(text);
});

it.each([
  ['create', 'signAndRealization', 'Odbiorca został zapisany'],
  ['delete', 'signAndRealization', 'Odbiorca został usunięty'],
  ['create', 'sign', 'Lista odbiorców została zaktualizowana'],
] as const)('of a recipient, after "%s" with "%s", he reads "%s"', (action, button, title) => {
  expect(read(recipientTexts, { action, button })).toBe(`done: ${title}`);
});

it.each([
  ['the bank’s own words', [{ amount: 5, headline: 'VAT-7/05' }], 'VAT-7, maj'],
  ['no sum', [{ amount: null, headline: 'VAT-7/05' }], 'VAT-7, maj'],
  [
    'no sum any more',
    [
      { amount: 5, headline: 'VAT-7/05' },
      { amount: null, headline: 'VAT-7/05' },
    ],
    'VAT-7, maj',
  ],
  ['another sum', [{ amount: 6, headline: 'VAT-7/05' }], 'VAT-7/05'],
  [
    'another purpose',
    [
      { amount: 5, headline: 'VAT-7/05' },
      { amount: 5, headline: 'VAT-7/06' },
    ],
    'VAT-7/06',
  ],
])('the customer reads what he has signed, and what somebody has made of it: %s', (_, items, headline) => {
  const kind = { summaryOfOrder: (item: object) => item as PaymentSummary };
  const summary = { amount: 5, headline: 'VAT-7, maj' } as PaymentSummary;
  const statuses = items.map((item) => ({ ...at(3), item }));
  expect(resultSummary(kind, { summary }, statuses).headline).toBe(headline);
});
