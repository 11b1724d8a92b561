import { describe, expect, it } from 'vitest';
import { Decimal, decodeJson, encodeJson } from './json.ts';
import {
  any,
  bool,
  decimal,
  int,
  json,
  keyed,
  listOf,
  mapOf,
  nested,
  oneOf,
  optional,
  preset,
  text,
} from './kinds.ts';
import { readRecordInSteps, record } from './record.ts';
import { entryOf, invokeToJson, isRegistered } from './registry.ts';

class Part extends record('test.Part', { id: int, kind: oneOf(['atm', 'department']) }) {}
class Whole extends record('test.Whole', {
  name: text,
  count: int,
  amount: decimal,
  open: preset(bool, () => false),
  part: nested(() => Part),
  parts: listOf(nested(() => Part)),
  names: mapOf(text),
  free: any,
  object: json,
  note: optional(text),
  last: keyed('LAST', text),
}) {
  get title(): string {
    return `${this.name} ${this.count}`;
  }
}

describe('JSON', () => {
  it.each([
    ['5', '5'],
    ['5.0', '5.0'],
    ['-0.25', '-0.25'],
    ['5e0', '5.0'],
    ['9007199254740993', '9007199254740993'],
    [' {"b" : 1, "12":[true , null,"Zażółć\\n\\u0041\\"" ]} ', '{"b":1,"12":[true,null,"Zażółć\\nA\\""]}'],
  ])('keeps %s', (source, written) => {
    expect(encodeJson(decodeJson(source))).toBe(written);
  });

  it.each(['', '01', '1.', '{"a":1,}', '[1 2]', '"a', '"\\x"', 'nul', '{} x', '{a:1}', '-', '1e999'])(
    'refuses %s',
    (source) => {
      expect(() => decodeJson(source)).toThrow();
    },
  );

  it.each([Number.NaN, Number.POSITIVE_INFINITY, () => 0, new Date(0)])('does not write %s', (value) => {
    expect(() => encodeJson({ value })).toThrow();
  });
});

describe('record', () => {
  it('reads, keeps and writes every kind in the order of its fields', () => {
    const whole = Whole.fromJson(
      '{"unknown":{"a":["}"]},"LAST":"z","amount":7,"name":"A","count":3,"part":{"kind":"atm"},' +
        '"parts":[null,{"id":1}],"names":{"12":"x","b":null},"free":2.0,"object":{"z":1,"3":2.0}}',
    );
    expect(whole.title).toBe('A 3');
    expect(whole.part).toBeInstanceOf(Part);
    expect(whole.free).toEqual(new Decimal(2));
    expect(encodeJson([whole])).toBe(
      '[{"name":"A","count":3,"amount":7.0,"open":null,"part":{"id":null,"kind":"atm"},' +
        '"parts":[null,{"id":1,"kind":null}],"names":{"12":"x","b":null},"free":2.0,"object":{"z":1,"3":2.0},"LAST":"z"}]',
    );
  });

  it('keeps every digit of a whole number, and lets nobody calculate with those that would lose some', () => {
    const read = (id: string) => Part.fromJson(`{"id": ${id} }`);
    for (const id of ['9007199254740993', '-9223372036854775808']) {
      expect([read(id).writeJson(), `${read(id).id}`]).toEqual([`{"id":${id},"kind":null}`, id]);
      expect(() => read(id).id! + 1).toThrow(TypeError);
    }
    expect(read('9007199254740991').id! - 1).toBe(9007199254740990);
  });

  it('gives presets to new records only', () => {
    expect(new Whole().open).toBe(false);
    expect(Whole.fromJson('{}').open).toBeNull();
  });

  it.each([
    ['{"count":5.0}', 'Whole.count: Expected int, got decimal.'],
    ['{"count":"7"}', 'Whole.count: Expected int, got text.'],
    ['{"amount":"7.25"}', 'Whole.amount: Expected number, got text.'],
    ['{"open":0}', 'Whole.open: Expected bool, got number.'],
    ['{"name":7}', 'Whole.name: Expected text, got number.'],
    ['{"parts":[1]}', 'Whole.parts: Expected object, got number.'],
    ['{"parts":[{"id":"secret"}]}', 'Part.id: Expected int, got text.'],
    ['{"names":{"a":1}}', 'Whole.names: Expected text, got number.'],
    ['{"part":{"kind":"kiosk"}}', 'Part.kind: `kiosk` is not one of the supported values: atm, department'],
    ['[]', 'Expected object, got list.'],
  ])('fails as a whole for %s', (source, message) => {
    expect(() => Whole.fromJson(source)).toThrow(message);
    const steps = readRecordInSteps(Whole, source);
    expect(() => {
      while (!steps.next().done);
    }).toThrow(message);
  });
});

describe('registry', () => {
  class Derived extends Whole {}

  it('knows exact classes and creates them', () => {
    expect([Whole, Derived, Date].map((type) => isRegistered(type as new () => object))).toEqual([
      true,
      false,
      false,
    ]);
    const entry = entryOf(Whole);
    expect([entry.qualifiedName, entry.members.get('title')]).toEqual(['test.Whole', 0]);
    expect(entry.createInstance('fromJson', [new Map([['name', 'A']])])).toMatchObject({ name: 'A' });
    expect(() => entry.createInstance('fromJson', [])).toThrow('no constructor');
    expect(invokeToJson(new Part({ id: 1 }))).toEqual(
      new Map<string, unknown>([
        ['id', 1],
        ['kind', null],
      ]),
    );
    expect(() => invokeToJson(new Derived())).toThrow('Derived has no JSON form.');
  });
});
