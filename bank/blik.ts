import { randomBytes, randomInt } from 'node:crypto';
import { BankError, type Core } from './core.ts';
import { accountPlans } from './data/accounts.ts';
import { amountText } from './data/numbers.ts';
import { type Decimal, money } from './json.ts';
import type { BlikBinding, Device } from './state.ts';

const codeLifeMs = 2 * 60_000;
const decisionLifeMs = 60_000;

export type BlikKind = 'CASH_WITHDRAWAL' | 'WEB_PURCHASE' | 'POS_PURCHASE' | 'POS_RETURN';

/** What a merchant asks for with a customer's code. */
export interface BlikPayment {
  amount: number;
  merchant: string;
  /** Any that is valid unless told. */
  code?: string;
  kind?: BlikKind;
  goods?: string;
}

export interface BlikTransaction {
  publicTransactionId: string;
  status: 'CREATED' | 'CONFIRMED' | 'EXPIRED' | 'REJECTED';
  amount: Decimal;
  goodsLine4: string | null;
  merchantAddress1: string;
  merchantCity: string;
  merchantCntry: string;
  merchantShortName: string;
  merchantZip: string;
  txDate: number;
  txRef: string;
  txType: BlikKind;
  serverTime: number;
  expirationTime: number;
  generationTime: number;
  secondsLeft: number;
  errorCause: string | null;
}

interface Owner {
  device: Device;
  profile: string;
  binding: BlikBinding;
}

/** Codes for shops and the payments that shops then ask for. */
export class Blik {
  private code: { text: string; owner: Owner; until: number } | undefined;
  private readonly transactions = new Map<string, { transaction: BlikTransaction; owner: Owner }>();

  constructor(private readonly core: Pick<Core, 'state' | 'worlds' | 'events' | 'authorizations' | 'push'>) {}

  /** The device that a BLIK token belongs to. */
  ownerOf(token: unknown): Owner {
    for (const device of this.core.state.data.devices)
      for (const [profile, binding] of Object.entries(device.blik))
        if (binding.token === token) return { device, profile, binding };
    throw new BankError(401, 'Usługa BLIK nie jest aktywna na tym urządzeniu.');
  }

  newCode(owner: Owner) {
    const serverTime = Date.now();
    const former = this.code?.owner.binding.token;
    // Only one phone of the customer holds a code.
    if (former && former !== owner.binding.token)
      this.core.events.send({ event: 'BLIK_CODE_CANCELED', data: { publicTransactionId: null } }, former);
    const text = String(randomInt(1e6)).padStart(6, '0');
    this.code = { text, owner, until: serverTime + codeLifeMs };
    return {
      authorizeCode: text,
      serverTime,
      expirationTime: this.code.until,
      generationTime: serverTime,
      secondsLeft: codeLifeMs / 1000,
      pinValidationAmount: 100,
    };
  }

  /** A merchant uses the latest code: the customer's phone asks him to decide. */
  pay({ amount, merchant, code: given, kind = 'POS_PURCHASE', goods }: BlikPayment): BlikTransaction {
    const code = this.code;
    if (!code || code.until < Date.now() || (given ?? code.text) !== code.text)
      throw new Error('No such BLIK code is valid.');
    this.code = undefined;
    const now = Date.now();
    const transaction: BlikTransaction = {
      publicTransactionId: randomBytes(12).toString('hex'),
      status: 'CREATED',
      amount: money(amount),
      goodsLine4: goods ?? null,
      merchantAddress1: 'ul. Długa 61',
      merchantCity: 'Kraków',
      merchantCntry: 'PL',
      merchantShortName: merchant,
      merchantZip: '31-147',
      txDate: Math.floor(now / 1000),
      txRef: String(now),
      txType: kind,
      serverTime: now,
      expirationTime: now + decisionLifeMs,
      generationTime: now,
      secondsLeft: decisionLifeMs / 1000,
      errorCause: null,
    };
    this.transactions.set(transaction.publicTransactionId, { transaction, owner: code.owner });
    this.announce('BLIK_TRANSACTION_CREATED', transaction, code.owner);
    this.callPhone(transaction, code.owner);
    return transaction;
  }

  /** A phone that no longer shows its code hears of the payment all the same. */
  private callPhone({ publicTransactionId, amount }: BlikTransaction, { profile, device }: Owner): void {
    const notificationType = 'BLIK_TRANSACTION_CREATED';
    const note = {
      title: 'Potwierdź płatność BLIK',
      body: amountText(amount.value),
      data: { category: 'BLIK', notificationType, publicTransactionId },
    };
    this.core.push.send(profile, note, [device]);
  }

  private announce(event: string, transaction: BlikTransaction, owner: Owner): void {
    const { publicTransactionId, generationTime, expirationTime } = transaction;
    const data = {
      publicTransactionId,
      details: transaction,
      createDate: generationTime,
      expiryDate: expirationTime,
    };
    this.core.events.send({ event, id: `${event}-${publicTransactionId}`, data }, owner.binding.token);
  }

  find(id: unknown, profile: string): BlikTransaction {
    const found = this.transactions.get(String(id));
    if (found?.owner.profile !== profile) throw new BankError(404, 'Nie znaleziono transakcji BLIK.');
    const { transaction } = found;
    if (transaction.status === 'CREATED' && transaction.expirationTime < Date.now())
      Object.assign(transaction, { status: 'EXPIRED', errorCause: 'Upłynął czas na potwierdzenie.' });
    return { ...transaction, serverTime: Date.now() };
  }

  /** Opens the signature of a payment; small ones need none when the customer wants it so. */
  use(id: unknown, profile: string) {
    const { status, amount } = this.find(id, profile);
    if (status !== 'CREATED') throw new BankError(400, 'Transakcja BLIK została zakończona.');
    const { owner, transaction } = this.transactions.get(String(id))!;
    const quick = owner.binding.quickPayments && amount.value <= 100;
    return this.core.authorizations.open({
      type: 13,
      profile,
      action: 'blik',
      buttons: [quick ? 'confirm' : 'signAndRealization'],
      needs: quick ? 'nothing' : 'signature',
      perform: () => this.settle(transaction, owner),
    });
  }

  private settle(transaction: BlikTransaction, owner: Owner): { status: boolean } {
    const world = this.core.worlds.get(owner.profile)!;
    const account = Object.values(accountPlans).find(
      ({ accountId }) => accountId === owner.binding.accountId,
    )!;
    const amount = transaction.amount.value;
    if (amount > world.balance(account)) {
      Object.assign(transaction, { status: 'REJECTED', errorCause: 'Brak środków na rachunku.' });
      return { status: false };
    }
    transaction.status = 'CONFIRMED';
    world.post({
      account,
      kind: 'blik',
      amount: -amount,
      other: { name: transaction.merchantShortName },
      title: transaction.goodsLine4 ?? 'Płatność BLIK',
      time: new Date().toTimeString().slice(0, 8),
    });
    world.touch('accounts', 'history');
    const { publicTransactionId: id } = transaction;
    this.core.state.record({
      profile: owner.profile,
      kind: 'blik',
      action: 'signed',
      subject: Number(transaction.txRef),
      data: { publicTransactionId: id, amount },
    });
    this.announce('BLIK_TRANSACTION_CONFIRMED', transaction, owner);
    return { status: true };
  }

  reject(id: unknown, profile: string): void {
    if (this.find(id, profile).status === 'CREATED')
      this.transactions.get(String(id))!.transaction.status = 'REJECTED';
  }
}
