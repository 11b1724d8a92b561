import { randomBytes, randomInt } from 'node:crypto';
import { BankError, type Core } from './core.ts';
import { accountPlans } from './data/accounts.ts';
import { timeNow } from './data/days.ts';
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
  /** How long the customer may decide, in milliseconds. */
  time?: number;
}

type Outcome = 'CONFIRMED' | 'EXPIRED' | 'REJECTED' | 'CANCELED';

export interface BlikTransaction {
  publicTransactionId: string;
  status: 'CREATED' | Outcome;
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

interface Payment {
  transaction: BlikTransaction;
  owner: Owner;
}

/** Codes for shops and the payments that shops then ask for. */
export class Blik {
  private code: { text: string; owner: Owner; until: number } | undefined;
  private readonly payments = new Map<string, Payment>();

  constructor(
    private readonly core: Pick<
      Core,
      'state' | 'worlds' | 'events' | 'authorizations' | 'push' | 'payments' | 'manners' | 'bookings'
    >,
  ) {}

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
  pay(wanted: BlikPayment): BlikTransaction {
    const { amount, merchant, code: given, kind = 'POS_PURCHASE', goods, time = decisionLifeMs } = wanted;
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
      expirationTime: now + time,
      generationTime: now,
      secondsLeft: Math.floor(time / 1000),
      errorCause: null,
    };
    const payment = { transaction, owner: code.owner };
    this.payments.set(transaction.publicTransactionId, payment);
    this.announce('BLIK_TRANSACTION_CREATED', payment);
    this.callPhone(payment);
    setTimeout(() => this.end(payment, 'EXPIRED', 'Upłynął czas na potwierdzenie transakcji.'), time).unref();
    return transaction;
  }

  /** The merchant no longer wants the latest payment that the customer has not decided yet. */
  cancel(): void {
    const waiting = [...this.payments.values()].findLast(
      ({ transaction }) => transaction.status === 'CREATED' && !this.isAccepted(transaction),
    );
    if (!waiting) throw new Error('No payment waits for the customer.');
    this.end(waiting, 'CANCELED', 'Sklep anulował płatność.');
  }

  /** Confirmed by the customer, but not booked yet: it neither expires nor can anybody take it back. */
  private isAccepted({ publicTransactionId }: BlikTransaction): boolean {
    return this.core.bookings.isWaiting(publicTransactionId);
  }

  /** A phone that no longer shows its code hears of the payment all the same. */
  private callPhone({ transaction, owner: { profile, device } }: Payment): void {
    const { publicTransactionId, amount } = transaction;
    const notificationType = 'BLIK_TRANSACTION_CREATED';
    const note = {
      title: 'Potwierdź płatność BLIK',
      body: amountText(amount.value),
      data: { category: 'BLIK', notificationType, publicTransactionId },
    };
    this.core.push.send(profile, note, [device]);
  }

  /** Every outcome is announced as confirmed; its status tells which. The first one stays. */
  private end(payment: Payment, status: Outcome, errorCause: string | null = null): void {
    if (payment.transaction.status !== 'CREATED' || this.isAccepted(payment.transaction)) return;
    Object.assign(payment.transaction, { status, errorCause });
    this.announce('BLIK_TRANSACTION_CONFIRMED', payment);
  }

  private announce(event: string, { transaction, owner }: Payment): void {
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
    return { ...this.paymentOf(id, profile).transaction, serverTime: Date.now() };
  }

  private paymentOf(id: unknown, profile: string): Payment {
    const payment = this.payments.get(String(id));
    if (payment?.owner.profile !== profile) throw new BankError(404, 'Nie znaleziono transakcji BLIK.');
    return payment;
  }

  /** Opens the signature of a payment; small ones need none when the customer wants it so. */
  use(id: unknown, profile: string) {
    const payment = this.paymentOf(id, profile);
    const { status, amount } = payment.transaction;
    if (status !== 'CREATED') throw new BankError(400, 'Transakcja BLIK została zakończona.');
    const { publicTransactionId: item } = payment.transaction;
    const { bookings } = this.core;
    bookings.assertFree([item]);
    const quick = payment.owner.binding.quickPayments && amount.value <= 100;
    return this.core.authorizations.open({
      type: 13,
      profile,
      item,
      action: 'blik',
      buttons: [quick ? 'confirm' : 'signAndRealization'],
      needs: quick ? 'nothing' : 'signature',
      check: () => bookings.assertFree([item]),
      perform: () => ({ status: bookings.accept({ items: [item], run: () => this.settle(payment) }) }),
    });
  }

  private settle(payment: Payment): boolean {
    const { transaction, owner } = payment;
    if (transaction.status !== 'CREATED') return false;
    const world = this.core.worlds.get(owner.profile)!;
    const account = Object.values(accountPlans).find(
      ({ accountId }) => accountId === owner.binding.accountId,
    )!;
    const amount = transaction.amount.value;
    const isCovered = amount <= world.balance(account);
    const refusal = this.core.manners.refusal ?? (isCovered ? null : 'Brak środków na rachunku.');
    if (refusal !== null) {
      this.end(payment, 'REJECTED', refusal);
      return false;
    }
    world.post({
      account,
      kind: 'blik',
      amount: -amount,
      other: { name: transaction.merchantShortName },
      title: transaction.goodsLine4 ?? 'Płatność BLIK',
      time: timeNow(),
    });
    world.touch('accounts', 'history');
    const { publicTransactionId } = transaction;
    this.core.payments.push({ items: [publicTransactionId], amount });
    this.core.state.record({
      profile: owner.profile,
      kind: 'blik',
      action: 'signed',
      subject: Number(transaction.txRef),
      data: { publicTransactionId, amount },
    });
    this.end(payment, 'CONFIRMED');
    return true;
  }

  reject(id: unknown, profile: string): void {
    const payment = this.paymentOf(id, profile);
    const items = [payment.transaction.publicTransactionId];
    const { bookings } = this.core;
    bookings.assertFree(items);
    bookings.change(() => this.end(payment, 'REJECTED'), items);
  }
}
