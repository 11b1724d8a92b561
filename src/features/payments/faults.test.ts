import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import {
  everyFault,
  failAt,
  prove,
  refusedInSuccess,
  signWhateverFails,
  twice,
} from '../../../test/faults.ts';
import { openCustomersWorld, type World } from '../../../test/world.ts';
import { fetchHistory } from '../../api/history.ts';
import { RestListQuery } from '../../api/listQuery.ts';
import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { RestRequestHooks } from '../../core/rest/requestHooks.ts';
import { send } from '../../core/rest/send.ts';
import { AclService } from '../../core/rights/aclService.ts';
import { SettingsService } from '../../core/session/settingsService.ts';
import { BiometricOperationSettingsBloc } from '../../core/settings/biometricSettings.ts';
import { TranslateBloc } from '../../core/translateBloc.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { AuthBloc } from '../login/authBloc.ts';
import { confirmWithPin } from '../settings/security/confirmWithPin.ts';
import { SigningBloc, SigningDoneState } from '../signing/signingBloc.ts';
import { domesticTransfer } from '../transfers/domestic/domesticTransfer.tsx';
import type { PaymentInternalForm } from '../transfers/domestic/paymentInternalForm.ts';
import { PaymentFormBloc, type PaymentFormStepResult } from './paymentFormBloc.ts';

let world: World;
let form: PaymentInternalForm;
let payment: PaymentFormBloc<PaymentInternalForm>;

beforeAll(async () => {
  world = await openCustomersWorld();
  await blocProvider.get(TranslateBloc).load('pl');
});
afterAll(() => world.close());

let amount = 1;
beforeEach(async () => {
  void blocProvider.get(AclService).load();
  void blocProvider.get(SettingsService).load();
  await accountBloc().load();
  payment = new PaymentFormBloc(domesticTransfer);
  form = await domesticTransfer.createForm();
  amount += 1;
  form.setValue({
    recipientName: 'Marek Zieliński',
    recipientNrb: '36199000010000000024174417',
    amount: `${amount},00`,
    title: `Przelew ${amount}`,
  });
});

async function fillIn(): Promise<PaymentFormStepResult | null> {
  let prepared: PaymentFormStepResult | null = null;
  await twice(() =>
    form.post(async () => {
      expect(await form.validate()).toBe(true);
      prepared = await payment.next(form);
    }),
  );
  return prepared;
}

const paid = () => world.bank.carriedOut().paid;
const lastSigned = () => {
  const { subject } = world.bank.ledger.findLast(({ action }) => action === 'signed')!;
  return world.bank.ledger.find((entry) => entry.action === 'ordered' && entry.subject === subject)?.data;
};
const sent = () =>
  world.bank.ledger.filter(({ action, data }) => action === 'ordered' && data.amount === amount).length;

describe.each(['P', 'PO'])('signed with %s', (proof) => {
  beforeAll(async () => {
    if (proof === 'P') return;
    world.phone.sensor.set('confirm');
    const { pin } = world.bank.customer;
    await blocProvider.get(BiometricOperationSettingsBloc).switchTo(true, confirmWithPin(pin));
  });

  describe.each([...everyFault, refusedInSuccess])('%s', (_, fault) => {
    it.each(['orders', 'authorization/*/start', 'authorization/*/finish'])(
      'while calling %s: one payment, and no word that is not true',
      async (path) => {
        const before = paid().length;
        failAt(world, fault, path);
        const prepared = (await fillIn()) ?? (await fillIn());
        expect(sent()).toBeLessThanOrEqual(2);
        form.setValue({ amount: '4711', title: 'Inny' });

        const signing = new SigningBloc(prepared!.subject);
        const asked = new Set<string | null>();
        signing.stateStream.subscribe((state) => asked.add(state.proof));
        await signWhateverFails(signing, {
          button: 'signAndRealization',
          bank: world.bank,
          hasMoved: () => paid().length > before,
        });
        expect(asked).toEqual(new Set([null, proof]));
        expect(paid().slice(before)).toEqual([amount]);
        const { title } = prepared!.summary;
        expect(lastSigned(), 'what he signs is what he saw').toMatchObject({ amount, title });
        expect(world.bank.faults).toEqual([]);
        expect(appContext().loggedIn).toBe(true);
      },
    );
  });
});

describe('a session that ends', () => {
  const logOut = () => blocProvider.get(AuthBloc).logout({ informBank: false });
  const startSigning = async () => {
    const signing = new SigningBloc((await fillIn())!.subject);
    await signing.press('signAndRealization');
    return signing;
  };
  /** What the customer finds after the next login. */
  const isBooked = async () => {
    await world.logIn();
    const { data } = await send(fetchHistory(new RestListQuery()));
    return data!.history!.some((operation) => operation?.title === `Przelew ${amount}`);
  };

  it('while the bank carries the payment out: the history shows it', async () => {
    const signing = await startSigning();
    failAt(world, { kind: 'late', delay: 300 }, 'authorization/*/finish');
    const before = paid().length;
    const answered = prove(signing, world.bank.customer.pin);
    await expect.poll(() => paid().length).toBe(before + 1);
    await logOut();
    await answered;
    expect(await isBooked()).toBe(true);
  });

  it('because the bank refuses its token: nothing is paid', async () => {
    RestRequestHooks.installErrorHook(async (_, { reply }) => {
      if (reply?.status === 401) await logOut();
    });
    const signing = await startSigning();
    failAt(world, { kind: 'error', status: 401 }, 'authorization/*/finish');
    await prove(signing, world.bank.customer.pin);
    expect(appContext().loggedIn).toBe(false);
    expect(signing.currentState).not.toBeInstanceOf(SigningDoneState);
    expect(await isBooked()).toBe(false);
  });
});
