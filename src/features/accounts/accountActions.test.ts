import { afterAll, beforeAll, expect, it } from 'vitest';
import { offered } from '../../../test/offered.ts';
import { openPayersWorld, type World } from '../../../test/world.ts';
import { AccountModel } from '../../models/accounts.ts';
import { accountActions } from './accountActions.tsx';
import { accountBloc } from './accountBloc.ts';

let world: World;

beforeAll(async () => {
  world = await openPayersWorld();
});
afterAll(() => world.close());

it.each([
  ['whose operations the customer may see', true, 63, 'history'],
  // The screen would open with the operations of another account.
  ['without the right to them', false, 31, 'history'],
  ['with which the bank does not allow it', false, 63, 'statement'],
])('an account %s offers its history: %s', async (_, isOffered, rights, mobileActions) => {
  const actions = offered(await accountActions.offersFor(new AccountModel({ rights, mobileActions })));
  expect(actions.some(({ key }) => key === 'accountHistory')).toBe(isOffered);
});

// The form would open with another account as the payer.
it.each([
  [
    'Konto osobiste',
    ['Krajowy', 'Do odbiorcy', 'Doładowanie telefonu', 'Własny', 'Podatkowy', 'Zagraniczny'],
  ],
  ['Oszczędności', ['Własny']],
])('%s offers only the transfers that it can pay: %s', async (name, titles) => {
  const account = accountBloc().current.find(({ friendlyName }) => friendlyName === name)!;
  const actions = offered(await accountActions.offersFor(account));
  const transfers = actions.filter(({ creates, key }) => creates || key === 'accountPaymentRecipient');
  expect(transfers.map(({ title }) => title)).toEqual(titles);
});
