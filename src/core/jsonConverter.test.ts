import type { Subscription } from 'rxjs';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { HistoryListResponse } from '../models/history.ts';
import { PointOfService } from '../models/pointsOfService.ts';
import { JsonConverter } from './jsonConverter.ts';
import { type LogRecord, logRecords } from './log.ts';

let records: LogRecord[];
let subscription: Subscription;

beforeEach(() => {
  records = [];
  subscription = logRecords.subscribe((record) => records.push(record));
});
afterEach(() => subscription.unsubscribe());

class Unregistered {}

it.each<[string, () => unknown, string, RegExp]>([
  ['no JSON', () => JsonConverter.decode('{"pin": 24'), 'Error while decode.', /./],
  ['a number without end', () => JsonConverter.encode({ amount: 1 / 0 }), 'Error while encode.', /finite/],
  [
    'an empty text',
    () => JsonConverter.decodeObject(HistoryListResponse, ''),
    'Error while decode object.',
    /Data: $/,
  ],
  [
    'a list',
    () => JsonConverter.decodeObject(HistoryListResponse, '[]'),
    'Error while decode object.',
    /object/,
  ],
  [
    '5.0 for 5',
    () => JsonConverter.decodeObject(HistoryListResponse, '{"count":5.0}'),
    'Error while decode object.',
    /count/,
  ],
  [
    'a foreign class',
    () => JsonConverter.decodeObject(Unregistered, '{}'),
    'Error while decode object.',
    /Type: Unregistered/,
  ],
  [
    'a foreign object',
    () => JsonConverter.encodeObject(new Unregistered()),
    'Error while encode object.',
    /Unregistered/,
  ],
])('answers null to %s and logs why', (_, convert, message, reason) => {
  expect(convert()).toBeNull();
  expect(records).toMatchObject([{ level: 'WARNING', logger: 'JSON_CONVERT', message }]);
  expect(String(records[0]?.error)).toMatch(reason);
});

it('keeps what it read out of the log', () => {
  expect(JsonConverter.decodeObject(PointOfService, '{"pokType":"Joanna `Wrońska`"}')).toBeNull();
  expect(String(records[0]?.error)).toMatch(/pokType: The text is not one of the supported values/);
});

it('reads a long text like a short one, and lets others run meanwhile', async () => {
  const history = Array.from({ length: 20_000 }, (_, i) => ({
    decreeId: i,
    title: `Opłata "${i}"`,
    amount: i,
  }));
  const text = JSON.stringify({ count: 20_000, summary: [{ amount: '1,00' }], history });
  let turns = 0;
  const clock = setInterval(() => turns++, 1);
  const read = await JsonConverter.decodeObjectInBackground(HistoryListResponse, text);
  clearInterval(clock);
  expect(turns).toBeGreaterThan(1);
  expect(read).toEqual(HistoryListResponse.fromJson(text));
  expect(await JsonConverter.decodeObjectInBackground(HistoryListResponse, text.slice(0, -2))).toBeNull();
  expect(records.map(({ message }) => message)).toEqual(['Error while decode object.']);
});
