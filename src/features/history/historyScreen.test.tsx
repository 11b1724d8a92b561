import { renderToStaticMarkup } from 'react-dom/server';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { setTranslations, TranslationMap } from '../../core/translate.ts';
import pl from '../../resources/lang/pl.json';
import { accountBloc } from '../accounts/accountBloc.ts';
import { HistoryScreen } from './HistoryScreen.tsx';

let world: World;

beforeAll(async () => {
  setTranslations(new TranslationMap('pl', pl));
  world = await openCustomersWorld();
});
afterAll(() => world.close());

it('can ask again for the accounts that the bank did not tell', async () => {
  // As after the tries of a whole session.
  Object.assign(accountBloc(), { failures: 2 });
  world.bank.fail({ kind: 'error', status: 400, message: 'Kod 17.', path: 'accounts' });
  await accountBloc().load();
  const screen = renderToStaticMarkup(<HistoryScreen />);
  expect(screen).toContain('Nie udało się załadować formularza wyboru rachunków.');
  expect(screen).toContain('SPRÓBUJ PONOWNIE');
  expect(screen).not.toContain('Kod 17.');
});
