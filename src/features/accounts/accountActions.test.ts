import { afterAll, beforeAll, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { AccountModel } from '../../models/accounts.ts';
import { accountActions } from './accountActions.tsx';

let world: World;

beforeAll(async () => {
  world = await openCustomersWorld();
});
afterAll(() => world.close());

it.each([
  ['whose operations the customer may see', true, 63, 'history'],
  // The screen would open with the operations of another account.
  ['without the right to them', false, 31, 'history'],
  ['with which the bank does not allow it', false, 63, 'statement'],
])('an account %s offers its history: %s', async (_, isOffered, rights, mobileActions) => {
  const actions = await accountActions.availableFor(new AccountModel({ rights, mobileActions }));
  expect(actions.some(({ key }) => key === 'accountHistory')).toBe(isOffered);
});
