/*
 * Pins down the JSON that passes between the records and the bank. The first group reads a text
 * into a model and writes it back, which shows field order, number forms and presets together. The
 * second builds requests without sending them and looks at their body, query or path. Nulls are
 * taken out of most written texts, so that the expected ones name only the fields that matter.
 */
import { describe, expect, it } from 'vitest';
import { AccountModel } from '../models/accounts.ts';
import { ForeignTransferDictionaries, TaxFormSymbol } from '../models/dictionaries.ts';
import { ExtendedPaymentOrder, PaymentOrdersPage } from '../models/orders.ts';
import { StandingOrder, StandingOrderHistoryItem } from '../models/standingOrders.ts';
import { type RecordInstance, readRecord } from '../registry/record.ts';
import { fetchExchangeRate } from './accounts.ts';
import { sendBankMessageReply } from './bankMessages.ts';
import { updateBankNewsStatus } from './bankNews.ts';
import { downloadCreditSchedule, exportAccountStatement } from './documents.ts';
import { RestListQuery } from './listQuery.ts';
import {
  PaymentExternalTransferRequest,
  PaymentInternalTransferRequest,
  sendPaymentRequest,
} from './orders.ts';
import { RecipientInternalRequest } from './recipients.ts';
import type { RestRequest } from './restRequest.ts';

const read = (type: new () => RecordInstance, json: string) => readRecord(type, json);
/**
 * Works on the text and not on parsed JSON, so that `100.0` and the order of fields survive. A
 * null at the end leaves the comma before it behind, which the second step removes:
 * `{"a":1,"b":null}` becomes `{"a":1,}` and then `{"a":1}`. A null inside a list has no key and
 * stays.
 */
const withoutNulls = (json: string) => json.replace(/"[\w-]+":null,?/g, '').replaceAll(',}', '}');

describe('what the bank sends', () => {
  // Fields come back in the record's own order, and decimals gain a fraction: `100` turns into
  // `100.0`. `zusAmount51` does so in `StandingOrder` but stays `100` in
  // `StandingOrderHistoryItem`. The last row shows a null giving way to a preset of true.
  it.each([
    [AccountModel, '{"availableAmount":100,"accountId":7}', '{"accountId":7,"availableAmount":100.0}'],
    [
      PaymentOrdersPage,
      '{"orders":[null,{"usPeriod1":"24","lockedBy":3,"attachedFiles":[{"id":1,"agreed":false}]}],"summary":[{"amount":2.5}]}',
      '{"summary":[{"amount":2.5}],"orders":[null,{"usPeriod1":"24","lockedBy":3.0,"attachedFiles":[{"id":1,"agreed":false}]}]}',
    ],
    [
      ExtendedPaymentOrder,
      '{"rechargeAmount":50,"recharge":true,"mobileActions":"copy"}',
      '{"mobileActions":"copy","recharge":true,"rechargeAmount":50.0}',
    ],
    [StandingOrder, '{"status":"aktywny","zusAmount51":100}', '{"zusAmount51":100.0,"status":"aktywny"}'],
    [
      StandingOrderHistoryItem,
      '{"status":3,"zusAmount51":100,"amount":100,"amount2":100.0}',
      '{"amount":100.0,"zusAmount51":100,"status":3,"amount2":100.0}',
    ],
    [
      ForeignTransferDictionaries,
      '{"foreign-order-type":[{"value":"1","label":"Zwykły","default":true}]}',
      '{"foreign-order-type":[{"value":"1","label":"Zwykły","default":true}]}',
    ],
    [TaxFormSymbol, '{"vatPayment":1.0,"irpAllowed":null}', '{"vatPayment":1.0,"irpAllowed":true}'],
  ])('%o: %s', (type, source, written) => {
    expect(withoutNulls(read(type, source).writeJson())).toBe(written);
  });

  // `status` is a text in one type and a number in the other, so each refuses what the other
  // takes. A wrong type throws and is not converted.
  it.each([
    [StandingOrder, '{"status":3}'],
    [StandingOrderHistoryItem, '{"status":"3"}'],
  ])('%o refuses %s', (type, source) => {
    expect(() => read(type, source)).toThrow('Expected');
  });
});

describe('what the bank gets', () => {
  const body = (request: RestRequest) => withoutNulls((request.body as RecordInstance).writeJson());

  it('sends orders as new ones, and the lock of funds only when it is set', () => {
    // The status and the order type come from presets. The empty `agreedFileIds` is still written,
    // while the unset `notAgreedFileIds` is null and gets stripped.
    const order = new PaymentInternalTransferRequest({ amount: 12, lockFunds: true, agreedFileIds: [] });
    expect(body(sendPaymentRequest('orders', order))).toBe(
      '{"orderStatusId":-4,"orderType":1,"amount":12.0,"agreedFileIds":[],"lockFunds":true}',
    );
    // Nulls are kept in this text, because stripping them would hide the difference between a
    // plain unset field, written as null, and an optional one, which is absent.
    const foreign = new PaymentExternalTransferRequest({ title: 'A' }).writeJson();
    expect(foreign).toContain('"recipient":null');
    expect(foreign).not.toContain('lockFunds');
    expect(
      withoutNulls(new RecipientInternalRequest({ trusted: true, splitPayment: false }).writeJson()),
    ).toBe('{"orderType":1,"trusted":true,"orderStatusId":-4,"splitPayment":false}');
  });

  it('asks for conversions with the decimal point that the bank expects', () => {
    expect([...fetchExchangeRate(7, 978, 100).query]).toEqual([
      ['currencyId', '978'],
      ['amount', '100.0'],
    ]);
  });

  it('keeps a text from outside in one part of the path', () => {
    // `/` and `?` are escaped, so the text can neither add a path part nor start a query; the dots
    // stay as they are.
    expect(exportAccountStatement('../7?a', 12).pathSuffix).toBe('..%2F7%3Fa/export');
  });

  it('asks for a printed schedule', () => {
    const { body: list } = downloadCreditSchedule(new RestListQuery());
    expect((list as RecordInstance).writeJson()).toBe(
      '{"format":"pdf","title":"Wydruk harmonogramu kredytu","header":[{"field":"lp","title":"LP"},' +
        '{"field":"date","title":"Data"},{"field":"capital","title":"Kwota kapitału"},' +
        '{"field":"interest","title":"Kwota odsetek"},{"field":"fullAmount","title":"Łączna kwota raty"}],"columns":null}',
    );
  });

  it('answers messages and news', () => {
    const reply = sendBankMessageReply(17, 'Dziękuję');
    expect([reply.pathSuffix, body(reply)]).toEqual([
      '17',
      '{"bankMessageCategoryId":0,"title":"ODP.:","content":"Dziękuję"}',
    ]);
    // The caller names the status by a word, and the body carries its number.
    expect(body(updateBankNewsStatus(3, 'accepted'))).toBe('{"status":3}');
  });
});
