import { expect } from 'vitest';
import { fetchAuthorization } from '../../src/api/signing.ts';
import { appContext } from '../../src/core/appContext.ts';
import { blocProvider } from '../../src/core/bloc/blocProvider.ts';
import { send } from '../../src/core/rest/send.ts';
import { BlikSettingsBloc } from '../../src/core/settings/blikSettings.ts';
import { delay } from '../../src/core/timing.ts';
import { accountBloc } from '../../src/features/accounts/accountBloc.ts';
import { MobileAuthAcceptedState, MobileAuthBloc } from '../../src/features/approvals/mobileAuthBloc.ts';
import { BlikBloc } from '../../src/features/blik/blikBloc.ts';
import { BlikFinishedState, type BlikToConfirmState } from '../../src/features/blik/blikStates.ts';
import { preparePackage } from '../../src/features/packages/preparedPackage.ts';
import type { PaymentKind } from '../../src/features/payments/paymentKind.ts';
import { preparePayment } from '../../src/features/payments/preparedPayment.ts';
import { internalRecipient } from '../../src/features/recipients/internal/internalRecipient.tsx';
import { recipientOnFile } from '../../src/features/recipients/recipientBase.tsx';
import { loadTemplates } from '../../src/features/recipients/recipientFields.ts';
import { confirmWithPin } from '../../src/features/settings/security/confirmWithPin.ts';
import {
  SigningBloc,
  SigningDoneState,
  type SigningSubject,
} from '../../src/features/signing/signingBloc.ts';
import { phoneTopUp } from '../../src/features/topUps/phoneTopUp.tsx';
import { domesticTransfer } from '../../src/features/transfers/domestic/domesticTransfer.tsx';
import { prove } from '../faults.ts';
import { fillIn, inOneLine, order } from '../orders.tsx';
import { type Change, customer } from './change.ts';

const bank = () => customer.world.bank;

/** How many operations the bank has carried out. */
const countDone = () =>
  bank().ledger.filter(({ action }) => action === 'signed' || action === 'confirmed').length;

/** The page on which the customer signs. */
interface Page {
  signing: SigningBloc;
  /** He reads that the bank has done it. */
  isDone: () => boolean;
  dispose: () => void;
}

function pageOf({ subject }: { subject: SigningSubject }): Page {
  const signing = new SigningBloc(subject);
  const isDone = () => signing.currentState instanceof SigningDoneState;
  return { signing, isDone, dispose: () => signing.dispose() };
}

/**
 * An operation that the customer signs on a page. For another one he leaves the page of the first. In doubt he reads
 * `whereToLook`.
 */
function operation(name: string, whereToLook: string, open: () => Promise<Page>): Change {
  let page: Page;
  let before: number;
  let opened: number;
  const openNext = async () => {
    const done = countDone();
    page = await open();
    // What the bank had to do before the page could open does not count.
    before += countDone() - done;
    opened++;
  };
  const sign = async () => {
    const { signing } = page;
    if (signing.subject.started) await signing.askForProof();
    else await signing.press(signing.buttons[0]!);
    if (signing.currentState?.proof) await prove(signing, customer.pins[0]!);
  };
  return {
    name,
    isTold: true,
    begin: async () => {
      opened = 0;
      before = countDone();
      await openNext();
    },
    want: sign,
    leave: () => page.dispose(),
    wantOther: async () => {
      page.dispose();
      await openNext();
      await sign();
    },
    isInDoubt: async () => {
      const isDone = page.isDone();
      const { doubt } = page.signing;
      const isInDoubt = !isDone && doubt !== null;
      if (isInDoubt) expect(inOneLine(doubt)).toContain(`Sprawdź ${whereToLook}, zanim`);
      page.dispose();
      expect(isDone || isInDoubt).toBe(true);
      expect(countDone() - before, 'each is carried out once at most').toBeLessThanOrEqual(opened);
      if (isDone) expect(countDone()).toBeGreaterThan(before);
      return isInDoubt;
    },
  };
}

const marek = { 'NAZWA ODBIORCY': 'Marek Zieliński', 'NUMER RACHUNKU': '36199000010000000024174417' };
/** Each new recipient needs a name of its own. */
const newRecipient = () => ({ ...marek, 'PRZYJAZNA NAZWA': `Marek ${bank().ledger.length}` });
const recipientKind = internalRecipient as PaymentKind;

/** Something that he has begun in the web banking. */
export async function openApproval(): Promise<MobileAuthBloc> {
  const id = bank().orderInWeb({ title: 'Limit', text: 'Nowy limit' });
  const token = appContext().currentAuthToken!;
  const { data } = await send(fetchAuthorization({ type: 30, id }, token));
  return new MobileAuthBloc(data!, token);
}

/** What a shop asks for with his code. */
export async function openBlikPayment(): Promise<BlikBloc> {
  const section = blocProvider.get(BlikSettingsBloc);
  if (!(await section.value).enabled)
    await section.switchService((await accountBloc().latest())[0]!, confirmWithPin(customer.pins[0]!));
  const code = new BlikBloc();
  await code.generateCode();
  code.dispose();
  const { publicTransactionId } = bank().payWithBlik({ amount: 3, merchant: 'Piekarnia Kłos' });
  const blik = new BlikBloc({}, publicTransactionId);
  await blik.loadPushTransaction('BLIK_TRANSACTION_CREATED', publicTransactionId);
  return blik;
}

export const operations: Change[] = [
  operation('a transfer', 'zlecenia i historię', async () =>
    pageOf(await fillIn(domesticTransfer as PaymentKind, { ...marek, KWOTA: '2,00', TYTUŁEM: 'Za bilety' })),
  ),
  operation('a top-up', 'doładowania i historię', async () =>
    pageOf(
      await fillIn(phoneTopUp as PaymentKind, { 'NUMER TELEFONU': '555100312', 'KWOTA DOŁADOWANIA': '5' }),
    ),
  ),
  operation('a recipient to save', 'listę odbiorców', async () =>
    pageOf(await fillIn(recipientKind, newRecipient())),
  ),
  operation('a recipient to remove', 'listę odbiorców', async () => {
    const { id } = await order(customer.world, recipientKind, newRecipient());
    const recipient = (await loadTemplates()).find(({ templateId }) => templateId === id)!;
    return pageOf(
      await preparePayment(internalRecipient, 'delete', recipientOnFile(internalRecipient, recipient)),
    );
  }),
  operation('an approval', 'listę autoryzacji w Centrum zdarzeń', async () => {
    const approval = await openApproval();
    const isDone = () => approval.currentState instanceof MobileAuthAcceptedState;
    return { signing: approval.signing, isDone, dispose: () => approval.dispose() };
  }),
  operation('a BLIK payment', 'historię', async () => {
    const blik = await openBlikPayment();
    const { signing } = blik.currentState as BlikToConfirmState;
    const isDone = () => {
      const state = blik.currentState;
      return state instanceof BlikFinishedState && state.payment.status === 'CONFIRMED';
    };
    return { signing, isDone, dispose: () => blik.dispose() };
  }),
  operation('a package', 'zlecenia i historię', async () => {
    await customer.world.openProfile('company');
    // There is only one package, and the bank may still be at work on it.
    await delay(10_000);
    const revert = await preparePackage(880_101, 'revertSign').catch(() => null);
    if (revert) await new SigningBloc(revert.subject).press('confirm');
    return pageOf(await preparePackage(880_101, 'sign'));
  }),
];
