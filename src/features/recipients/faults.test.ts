import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { everyFault, failAt, signWhateverFails, twice } from '../../../test/faults.ts';
import { openPayersWorld, type World } from '../../../test/world.ts';
import { PaymentFormBloc, type PaymentFormStepResult } from '../payments/paymentFormBloc.ts';
import { preparePayment } from '../payments/preparedPayment.ts';
import { SigningBloc } from '../signing/signingBloc.ts';
import { internalRecipient } from './internal/internalRecipient.tsx';
import type { RecipientInternalForm } from './internal/recipientInternalForm.ts';
import { recipientOnFile } from './recipientBase.tsx';
import { loadTemplates } from './recipientFields.ts';

let world: World;
beforeAll(async () => {
  world = await openPayersWorld();
});
afterAll(() => world.close());

async function send(form: RecipientInternalForm): Promise<PaymentFormStepResult | null> {
  const recipient = new PaymentFormBloc(internalRecipient);
  let prepared: PaymentFormStepResult | null = null;
  await twice(() =>
    form.post(async () => {
      expect(await form.validate()).toBe(true);
      prepared = await recipient.next(form);
    }),
  );
  return prepared;
}

const count = (done: 'signed' | 'confirmed') =>
  world.bank.ledger.filter(({ action }) => action === done).length;

describe.each(everyFault)('%s', (fault, how) => {
  it.each(['templates', 'authorization/*/start', 'authorization/*/finish'])(
    'while calling %s: one new recipient',
    async (path) => {
      const before = count('signed');
      const form = await internalRecipient.createForm();
      const name = `${fault}, ${path.length}`;
      form.setValue({ name, recipientName: 'Marek Zieliński', recipientNrb: '36199000010000000024174417' });
      failAt(world, how, path);
      const prepared = (await send(form)) ?? (await send(form));
      await signWhateverFails(new SigningBloc(prepared!.subject), {
        button: 'signAndConfirm',
        bank: world.bank,
        hasMoved: () => count('signed') > before,
      });
      expect((await loadTemplates()).filter((recipient) => recipient.name === name)).toHaveLength(1);
      expect(world.bank.faults).toEqual([]);
    },
  );

  it('while he is removed: he is gone', async () => {
    const before = count('confirmed');
    const recipient = (await loadTemplates()).find(({ name }) => name?.startsWith(fault))!;
    const onFile = recipientOnFile(internalRecipient, recipient);
    const { subject } = await preparePayment(internalRecipient, 'delete', onFile);
    failAt(world, how, 'authorization/*/confirm');
    await signWhateverFails(new SigningBloc(subject), {
      button: 'confirm',
      bank: world.bank,
      hasMoved: () => count('confirmed') > before,
    });
    expect(count('confirmed') - before).toBe(1);
    expect((await loadTemplates()).map(({ templateId }) => templateId)).not.toContain(recipient.templateId);
  });
});
