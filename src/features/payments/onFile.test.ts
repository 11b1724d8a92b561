import { expect, it } from 'vitest';
import type { FiledStep, Standing } from './filedStep.ts';
import { outcomeOf } from './onFile.ts';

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
    'a package that differs within, as before',
    send(standing(107, 'realization')),
    standing(107, 'unpack'),
    'carriedOut',
  ],
  [
    'a package that differs within',
    send(standing(3, 'realization')),
    standing(107, 'realization'),
    'unknown',
  ],
  ['a package without a list of actions', send(standing(3, 'realization')), standing(107, null), 'unknown'],
  ['sent, and not found', send(), null, 'unknown'],
  ['a withdrawal, signed by him', sign(standing(12, 'sign')), standing(12, 'revertSign'), 'carriedOut'],
  ['a withdrawal, signed by a colleague', sign(standing(11, 'sign')), standing(12, 'sign'), 'unknown'],
  ['a withdrawal', send(standing(13, 'realization')), standing(15, ''), 'carriedOut'],
  [
    'a withdrawal that the bank is at work on',
    send(standing(13, 'realization')),
    standing(14, ''),
    'carriedOut',
  ],
  ['a withdrawal that came too late', send(standing(13, 'realization')), standing(8, ''), 'refused'],
])('after a lost answer, %s', (_, step, now, is) => {
  expect(outcomeOf(step, now).is).toBe(is);
});
