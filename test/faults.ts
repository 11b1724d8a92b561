import type { Fault } from '../bank/index.ts';
import type { World } from './world.ts';

/** What can go wrong with any call to the bank. */
export const everyFault: readonly [name: string, fault: Fault][] = [
  ['no connection', { kind: 'refuse' }],
  ['cut before the bank acts', { kind: 'cut-before' }],
  ['cut after the bank has acted', { kind: 'cut-after' }],
  ['half an answer', { kind: 'half' }],
  ['a late answer', { kind: 'late', delay: 100 }],
  ['maintenance', { kind: 'error', status: 503 }],
  ['an error of the bank', { kind: 'error', status: 500 }],
  ['a refusal', { kind: 'error', status: 400, message: 'Zajęte.' }],
  ['a page of a proxy', { kind: 'html' }],
];

/** Lets the next call to this path go wrong; "*" stands for any text in it. */
export function failAt({ bank, phoneAnswers }: World, fault: Fault, path: string): void {
  if (fault.kind !== 'refuse') {
    bank.fail({ ...fault, path });
    return;
  }
  // The bank refuses a connection before it knows what for, so this is ordered when the call begins.
  const wanted = new RegExp(`/${path.replaceAll('*', '.*')}$`);
  let isOrdered = false;
  phoneAnswers('send', ({ url }) => {
    if (!isOrdered && wanted.test(String(url))) {
      isOrdered = true;
      bank.fail({ ...fault });
    }
    return undefined;
  });
}
