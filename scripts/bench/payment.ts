/** Ordering and signing a transfer, against the same calls made by something that does nothing else. */
import { register } from 'node:module';
import { BankClient } from '../../bank/client.ts';
import { blocProvider } from '../../src/core/bloc/blocProvider.ts';
import { SettingsService } from '../../src/core/session/settingsService.ts';
import { accountBloc } from '../../src/features/accounts/accountBloc.ts';
import { PaymentFormBloc, type PaymentFormStepResult } from '../../src/features/payments/paymentFormBloc.ts';
import { SigningBloc } from '../../src/features/signing/signingBloc.ts';
import { openCustomersWorld } from '../../test/world.ts';
import { type Measurement, timeOf } from './measurement.ts';

// A kind of payment brings its views, and Node knows no styles.
const withoutStyles = `export const load = (url, context, next) =>
  url.endsWith('.css') ? { format: 'module', source: 'export default {}', shortCircuit: true } : next(url, context);`;
register(`data:text/javascript,${encodeURIComponent(withoutStyles)}`);

export async function payment(): Promise<Measurement[]> {
  const world = await openCustomersWorld();
  const { bank } = world;
  void blocProvider.get(SettingsService).load();
  await accountBloc().load();
  const bare = new BankClient(bank);
  await bare.activate(bank.issueActivationCode());
  await bare.logIn();

  const { domesticTransfer } = await import('../../src/features/transfers/domestic/domesticTransfer.tsx');
  const payment = new PaymentFormBloc(domesticTransfer);
  const form = await domesticTransfer.createForm();
  form.setValue({
    recipientName: 'Marek Zieliński',
    recipientNrb: '36199000010000000024174417',
    amount: '0,01',
  });

  let prepared: PaymentFormStepResult | null = null;
  const order = () =>
    form.post(async () => {
      if (await form.validate()) prepared = await payment.next(form);
    });
  const toConfirmation = await timeOf(order);
  const body = bank.ledger.findLast(({ action }) => action === 'ordered')!.data;
  const ordered = await timeOf(() => bare.post('orders', body));

  let signing: SigningBloc;
  const toResult = await timeOf(() => signing.authorize({ pin: bank.customer.pin }), {
    between: async () => {
      await order();
      signing = new SigningBloc(prepared!.subject);
      await signing.press('signAndRealization');
    },
  });
  let path: string;
  let challenge: string;
  const signed = await timeOf(() => bare.post(`${path}/finish`, { response: bare.answerTo(challenge) }), {
    between: async () => {
      const { type, id } = (await bare.post('orders', body)).json.authorization;
      path = `authorization/${type}/${id}`;
      challenge = (await bare.post(`${path}/start`, { button: 'signAndRealization' })).json.challenge;
    },
  });
  await world.close();
  return [
    {
      name: 'a transfer from "DALEJ" to its confirmation, against the bare call',
      value: toConfirmation / ordered,
      unit: '×',
      aim: 1.3,
    },
    {
      name: 'the same from the last digit of the PIN to its result',
      value: toResult / signed,
      unit: '×',
      aim: 1.3,
    },
  ];
}
