import { expect, it } from 'vitest';
import { dayFromToday } from '../../core/dates.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import type { SigningButton } from '../signing/signingBloc.ts';
import { type PaymentAction, packageTexts, transferTexts } from './paymentTexts.ts';
import { missingAfter, resultTexts } from './resultTexts.ts';

const [today, tomorrow] = [dayFromToday(), dayFromToday(1)];
const day = `Data przelewu: ${formatDateText(dayFromToday(1))}`;

it.each<[string | null, PaymentAction, SigningButton | null, string, string[]]>([
  [today, 'create', 'signAndRealization', 'Przelew został wysłany', []],
  [null, 'signAndRealization', 'signAndRealization', 'Przelew został wysłany', []],
  [tomorrow, 'create', 'signAndRealization', 'Przelew został zaplanowany', [day]],
  [tomorrow, 'signAndRealization', 'confirm', 'Przelew został zaplanowany', [day]],
  [`${tomorrow}T00:00:00`, 'realization', 'confirm', 'Przelew został przekazany do realizacji', [day]],
  [tomorrow, 'create', 'confirm', 'Przelew został przyjęty', [day]],
  [tomorrow, 'delete', 'confirm', 'Przelew został usunięty', []],
])('a transfer for %s after %s with %s: "%s"', (paymentDate, action, button, title, notes) => {
  expect(resultTexts(transferTexts, { action, button, paymentDate })).toEqual({ title, notes });
});

it('a package that leaves later is not called sent either', () => {
  const step = { action: 'sign', button: 'signAndRealization', paymentDate: tomorrow } as const;
  expect(resultTexts(packageTexts, step).title).toBe('Paczka została zaplanowana');
});

it.each<[number, string[]]>([
  [4, ['Przelew nie zostanie wysłany.']],
  [3, []],
])('who takes his signature back from a transfer in status %i reads: %s', (status, notes) => {
  const before = { status, mobileActions: null };
  const step = { action: 'revertSign', button: 'confirm', paymentDate: tomorrow, before } as const;
  expect(resultTexts(transferTexts, step)).toEqual({ title: 'Podpis został wycofany', notes });
});

it('what the bank refuses after it had taken it is not called sent', () => {
  const now = { status: 9, mobileActions: null, reason: 'Brak środków na rachunku.' };
  const step = { action: 'create', button: 'signAndRealization', now } as const;
  const outcome = { title: 'Operacja nie zostanie wykonana', notes: [now.reason], outcome: 'failed' };
  expect(resultTexts(transferTexts, step)).toEqual(outcome);
});

it.each([
  ['Przelew został podpisany', undefined],
  // A colleague has signed it before, and the bank books late.
  ['Przelew został wysłany', { status: 2, mobileActions: null }],
])('what was to be sent, and lacks a signature, reads "%s"', (title, before) => {
  const step = { action: 'signAndRealization', button: 'signAndRealization', before } as const;
  const missing = missingAfter(step.action, step.button, { status: 2, mobileActions: null }, before);
  expect(resultTexts(transferTexts, { ...step, missing }).title).toBe(title);
});
