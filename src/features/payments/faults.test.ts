import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { everyFault, failAt, signWhateverFails, twice } from '../../../test/faults.ts';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { SettingsService } from '../../core/session/settingsService.ts';
import { TranslateBloc } from '../../core/translateBloc.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { SigningBloc } from '../signing/signingBloc.ts';
import { domesticTransfer } from '../transfers/domestic/domesticTransfer.tsx';
import type { PaymentInternalForm } from '../transfers/domestic/paymentInternalForm.ts';
import { PaymentFormBloc, type PaymentFormStepResult } from './paymentFormBloc.ts';

let world: World;
let form: PaymentInternalForm;
let payment: PaymentFormBloc<PaymentInternalForm>;

beforeAll(async () => {
  world = await openCustomersWorld();
  await blocProvider.get(TranslateBloc).load('pl');
  void blocProvider.get(SettingsService).load();
  await accountBloc().load();
});
afterAll(() => world.close());

let amount = 1;
beforeEach(async () => {
  payment = new PaymentFormBloc(domesticTransfer);
  form = await domesticTransfer.createForm();
  amount += 1;
  form.setValue({
    recipientName: 'Marek Zieliński',
    recipientNrb: '36199000010000000024174417',
    amount: `${amount},00`,
  });
});

async function fillIn(): Promise<PaymentFormStepResult | null> {
  let step: PaymentFormStepResult | null = null;
  await twice(() =>
    form.post(async () => {
      expect(await form.validate()).toBe(true);
      step = await payment.next(form);
    }),
  );
  return step;
}

const carriedOut = () =>
  world.bank.ledger.filter(({ kind, action }) => kind === 'orders' && action === 'signed').length;
const sent = () =>
  world.bank.ledger.filter(({ action, data }) => action === 'ordered' && data.amount === amount).length;

describe.each(everyFault)('%s', (_, fault) => {
  it.each(['orders', 'authorization/*/start', 'authorization/*/finish'])(
    'while calling %s: one payment, and no word that is not true',
    async (path) => {
      const before = carriedOut();
      const { pin } = world.bank.customer;
      failAt(world, fault, path);
      const step = (await fillIn()) ?? (await fillIn());
      expect(sent()).toBeLessThanOrEqual(2);

      await signWhateverFails(new SigningBloc(step!.subject), {
        button: 'signAndRealization',
        pin,
        hasMoved: () => carriedOut() > before,
      });
      expect(carriedOut() - before).toBe(1);
      expect(world.bank.faults).toEqual([]);
      expect(appContext().loggedIn).toBe(true);
    },
  );
});
