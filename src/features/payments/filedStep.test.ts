import { expect, it } from 'vitest';
import { type FiledStep, outcomeOf, type Standing } from './filedStep.ts';

const standing = (status: number, mobileActions: string | null): Standing => ({ status, mobileActions });
const sign = (before: Standing): FiledStep => ({ action: 'sign', button: 'sign', before });
const send = (before?: Standing): FiledStep => ({ action: 'realization', button: 'realization', before });

it.each<[string, FiledStep, Standing | null, string]>([
  ['signed by him', sign(standing(2, 'sign')), standing(3, 'realization,revertSign'), 'carriedOut'],
  [
    'signed by a colleague, whose signature he may take back',
    sign(standing(2, 'sign,revertSign')),
    standing(2, 'sign,revertSign'),
    'unknown',
  ],
  ['still as a colleague has left it', send(standing(104, 'realization')), standing(104, ''), 'unknown'],
  ['taken back by a colleague', send(standing(3, 'realization')), standing(104, ''), 'refused'],
  ['a package sent in part', send(standing(3, 'realization')), standing(107, 'unpack'), 'carriedOut'],
  [
    'a package that differs within',
    send(standing(3, 'realization')),
    standing(107, 'realization'),
    'unknown',
  ],
  ['a package without a list of actions', send(standing(3, 'realization')), standing(107, null), 'unknown'],
  ['sent, and not found', send(), null, 'unknown'],
])('after a lost answer, %s', (_, step, now, is) => {
  expect(outcomeOf(step, now).is).toBe(is);
});
