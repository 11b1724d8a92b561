import { afterAll, beforeAll, expect, it } from 'vitest';
import { signWhateverFails } from '../../../../test/faults.ts';
import { openCustomersWorld, type World } from '../../../../test/world.ts';
import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { TranslateBloc } from '../../../core/translateBloc.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { PaymentFormBloc } from '../../payments/paymentFormBloc.ts';
import { SigningBloc } from '../../signing/signingBloc.ts';
import { mobileRecipient } from './mobileRecipient.tsx';
import { loadSavedPhones, type RecipientMobileForm } from './recipientMobileForm.ts';

let world: World;
let form: RecipientMobileForm;
beforeAll(async () => {
  world = await openCustomersWorld();
  await blocProvider.get(TranslateBloc).load('pl');
  await accountBloc().load();
  form = (await mobileRecipient.createForm()) as RecipientMobileForm;
});
afterAll(() => world.close());

it('wants a name that no other phone has', async () => {
  form.setValue({ name: 'Telefon mamy', phoneNumber: '555100999', amount: '50' });
  expect(await form.validate()).toBe(false);
  expect(form.controls.name.model.errors).toEqual(['Masz już odbiorcę o tej nazwie']);
});

it('saves a phone once, also when the answer to the signature is lost', async () => {
  form.setValue({ name: 'Telefon taty' });
  expect(await form.validate()).toBe(true);
  const prepared = await new PaymentFormBloc(mobileRecipient).next(form);
  world.bank.fail({ kind: 'cut-after', path: 'authorization/*/finish' });
  const isSigned = () => world.bank.ledger.some(({ action }) => action === 'signed');
  await signWhateverFails(new SigningBloc(prepared!.subject), {
    button: 'signAndConfirm',
    bank: world.bank,
    hasMoved: isSigned,
  });
  const names = (await loadSavedPhones()).map(({ name }) => name);
  expect(names).toEqual(['Mój telefon', 'Telefon mamy', 'Telefon taty']);
});
