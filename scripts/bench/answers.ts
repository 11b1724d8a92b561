/** Reading a long answer of the bank into records. */
import { JsonConverter } from '../../src/core/jsonConverter.ts';
import { HistoryListResponse } from '../../src/models/history.ts';
import { longestHold, type Measurement, timeOf } from './measurement.ts';

const operation = (i: number) => ({
  decreeId: 700_000 + i,
  accountId: 12,
  elixirId: 99_000 + i,
  documentDate: `2026-0${1 + (i % 9)}-1${i % 10}`,
  currencyDate: `2026-0${1 + (i % 9)}-1${i % 10}`,
  amountWn: (i % 4000) + 0.35,
  beneficiary: 'Sklep "U Zosi", Kraków',
  beneficiaryNrb: '61109010140000071219812874',
  balance: 12_500 + (i % 1000),
  title: `Zakupy spożywcze nr ${i}`,
  amount: -(i % 4000) - 0.35,
  senderReceiver: 'Sklep "U Zosi", Kraków',
  senderNrb: '27114020040000300201355387',
  operationType: 'Płatność kartą',
  visibility: true,
  currency: 'PLN',
  accountNrb: '27114020040000300201355387',
  discretion: true,
  splitPayment: false,
});

export async function answers(): Promise<Measurement[]> {
  const history = Array.from({ length: 10_000 }, (_, i) => operation(i));
  const text = JSON.stringify({ count: history.length, summary: [], history });
  const read = () => JsonConverter.decodeObjectInBackground(HistoryListResponse, text);
  const size = `${(text.length / 1e6).toFixed(1)} MB of operations`;
  const plain = await timeOf(() => JSON.parse(text));
  const records = await timeOf(read);
  return [
    { name: `${size} into records, against JSON.parse`, value: records / plain, unit: '×', aim: 4 },
    { name: `${size}: longest hold of the page`, value: await longestHold(read), unit: 'ms', aim: 50 },
  ];
}
