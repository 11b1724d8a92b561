import { expect, it } from 'vitest';
import { installHost } from '../../platform/host.ts';
import { appContext } from '../appContext.ts';
import { SecurityContextError } from '../start/appErrors.ts';
import { fetchBankConfiguration } from '../start/configurationService.ts';
import { HoldingBloc } from './blocBase.ts';

class Bloc extends HoldingBloc {}

/** What the customer reads when `run` fails. */
const textOf = (run: () => unknown) =>
  Promise.resolve()
    .then(run)
    .then(
      () => 'no failure',
      (error) => new Bloc().errorMessage(error, 'Spróbuj ponownie.'),
    );

it.each<[string, () => unknown]>([
  ['a phone that encrypts nothing', () => appContext().setLogin('48213907')],
  ['a build without its settings', () => fetchBankConfiguration('47')],
  [
    'a bank without a certificate',
    () => Promise.reject(new SecurityContextError('the bank has no certificate')),
  ],
  ['a text that is no base64', () => atob('?')],
])('the customer reads no technical text about %s', async (_, run) => {
  installHost({ on: () => () => {}, call: async () => null });
  expect(await textOf(run)).toBe('Spróbuj ponownie.');
});

it('the customer reads what was written for him', async () => {
  const refuse = () => Promise.reject(new Error('Niepoprawny kod.'));
  expect(await textOf(refuse)).toBe('Niepoprawny kod.');
});
