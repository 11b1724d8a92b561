import { afterAll, beforeAll, expect, it } from 'vitest';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { FailedState, LoadedState } from '../../core/bloc/loadState.ts';
import { SettingsService } from '../../core/session/settingsService.ts';
import { TranslateBloc } from '../../core/translateBloc.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { domesticTransfer } from '../transfers/domestic/domesticTransfer.tsx';
import { ownTransfer } from '../transfers/own/ownTransfer.tsx';
import { PaymentFormBloc } from './paymentFormBloc.ts';
import type { PaymentKind } from './paymentKind.ts';

let world: World;
beforeAll(async () => {
  world = await openCustomersWorld();
  await blocProvider.get(TranslateBloc).load('pl');
});
afterAll(() => world.close());

const notSetUp =
  'Nie udało się zainicjalizować formularza. Jeżeli problem będzie się powtarzał, skontaktuj się z obsługą banku.';

it('opens on a new try, also where all tries of the session had failed', async () => {
  const settings = blocProvider.get(SettingsService);
  for (const bloc of [settings, accountBloc()]) Object.assign(bloc, { failures: 2 });
  const payment = new PaymentFormBloc(ownTransfer);
  const fail = (path: string) => world.bank.fail({ kind: 'error', status: 500, message: 'Awaria.', path });
  fail('settings');
  await settings.load();
  for (const path of ['accounts', 'currencies']) {
    fail(path);
    await payment.start();
    expect(payment.currentState, path).toEqual(new FailedState(notSetUp));
  }
  await payment.start();
  expect(payment.currentState).toBeInstanceOf(LoadedState);
  payment.dispose();
});

it.each<[string, PaymentKind, string]>([
  ['two accounts', ownTransfer, 'Brak wystarczającej ilości rachunków do wykonania przelewu.'],
  ['any that can pay', domesticTransfer, 'Brak rachunku, z którego można wykonać tę operację.'],
])('says that the customer himself lacks %s', async (_, kind, message) => {
  Object.assign(accountBloc(), { answer: [] });
  const payment = new PaymentFormBloc(kind);
  await payment.start();
  expect(payment.currentState).toEqual(new FailedState(message));
  payment.dispose();
});
