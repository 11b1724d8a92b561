import { expect, it } from 'vitest';
import type { ItemDecision } from './itemDecision.ts';
import type { ItemStatus } from './itemStatus.ts';
import { outcomeOf } from './onFile.ts';

const at = (status: number, mobileActions: string | null): ItemStatus => ({ status, mobileActions });
const sign = (before: ItemStatus): ItemDecision => ({ action: 'sign', button: 'sign', before });
const send = (before?: ItemStatus): ItemDecision => ({
  action: 'realization',
  button: 'realization',
  before,
});

it.each<[string, ItemDecision, ItemStatus | null, string]>([
  ['signed by him', sign(at(2, 'sign')), at(3, 'realization,revertSign'), 'carriedOut'],
  [
    'signed by a colleague, whose signature he may take back',
    sign(at(2, 'sign,revertSign')),
    at(2, 'sign,revertSign'),
    'unknown',
  ],
  ['still as a colleague has left it', send(at(104, 'realization')), at(104, ''), 'unknown'],
  ['taken back by a colleague', send(at(3, 'realization')), at(104, ''), 'refused'],
  ['a package sent in part', send(at(3, 'realization')), at(107, 'unpack'), 'carriedOut'],
  ['a package that differs within, as before', send(at(107, 'realization')), at(107, 'unpack'), 'carriedOut'],
  ['a package that differs within', send(at(3, 'realization')), at(107, 'realization'), 'unknown'],
  ['a package without a list of actions', send(at(3, 'realization')), at(107, null), 'unknown'],
  ['sent, and not found', send(), null, 'unknown'],
  ['a withdrawal, signed by him', sign(at(12, 'sign')), at(12, 'revertSign'), 'carriedOut'],
  ['a withdrawal, signed by a colleague', sign(at(11, 'sign')), at(12, 'sign'), 'unknown'],
  ['a withdrawal', send(at(13, 'realization')), at(15, ''), 'carriedOut'],
  ['a withdrawal that the bank is at work on', send(at(13, 'realization')), at(14, ''), 'carriedOut'],
  ['a withdrawal that came too late', send(at(13, 'realization')), at(8, ''), 'refused'],
])('after a lost answer, %s', (_, decision, now, is) => {
  expect(outcomeOf(decision, now).is).toBe(is);
});
