import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { buildQuery } from '../../core/lists/listDefinition.ts';
import type { ListQuery } from '../../core/lists/listFilters.ts';
import { lists } from '../../core/lists/lists.ts';
import { encodeJson } from '../../registry/json.ts';
import { OrderAdvancedFilterForm } from './advancedFilterForms.ts';
import { OrderSearchForm, SortForm, StatusFilterForm } from './filterForms.ts';
import { type FilterMapper, FilterMappers } from './filterMappers.ts';

describe('a filter', () => {
  const { text, id, amountRange, dateRange } = FilterMappers;
  const cases: [name: string, mapper: FilterMapper<never>, value: unknown, sent: string | null][] = [
    ['a text', text('title', 'ilike'), 'Czynsz za maj ', '"Czynsz za maj"'],
    ['no text', text('title', 'ilike'), ' ', null],
    ['no value', text('title', 'ilike'), null, null],
    ['an account', id('accountId'), 42, '42'],
    ['no account', id('accountId'), null, null],
    [
      'whole amounts in the wrong order',
      amountRange('amount'),
      { rangeDown: '300', rangeUp: '20' },
      '{"rangeDown":20.0,"rangeUp":300.0}',
    ],
    ['one amount', amountRange('amount'), { rangeDown: '', rangeUp: '100,50' }, '{"rangeUp":100.5}'],
    ['no amount', amountRange('amount'), { rangeDown: '', rangeUp: null }, null],
    [
      'days in the wrong order',
      dateRange('date'),
      { mode: 'custom', rangeDown: '2024-05-10', rangeUp: '2024-05-02' },
      '{"rangeDown":"2024-05-02","rangeUp":"2024-05-10"}',
    ],
    ['one day', dateRange('date'), { rangeDown: '2024-01-31' }, '{"rangeDown":"2024-01-31"}'],
    ['no days', dateRange('date'), { mode: 'empty' }, null],
  ];

  it.each(cases)('made of %s', (_, mapper, value, sent) => {
    const filter = mapper(value as never);
    expect(filter && encodeJson(filter.value)).toBe(sent);
  });
});

describe('a form', () => {
  let groups: Map<string, ListQuery>;
  let applied: string[];
  const list = {
    filterGroup: (group: string) => groups.get(group) ?? null,
    setFilterGroup: (group: string, query: ListQuery) => {
      groups.set(group, query);
      const filters = query.filters.map(({ field, matchMode, value }) => `${field} ${matchMode} ${value}`);
      const sorts = query.sorters.map(({ field, direction }) => `${direction}${field}`);
      applied.push([...filters, ...sorts].join(', '));
    },
  };
  const later = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    groups = new Map();
    applied = [];
  });
  afterEach(() => vi.useRealTimers());

  it('of a bar applies each change, and opens with what the list shows', async () => {
    const sort = new SortForm(list, 'startDate');
    await later();
    sort.controls.sort.setValue('+');
    await later();
    expect(applied.at(-1)).toBe('+startDate');
    sort.dispose();
    const again = new SortForm(list, 'startDate');
    await later();
    expect(again.controls.sort.value).toBe('+');
  });

  it('offers all statuses together and each with a name', async () => {
    const form = new StatusFilterForm(list, 'orderStatusId', [4, 9999, 8]);
    await later();
    const labels = form.controls.status.model.options.map(({ label }) => label);
    expect(labels).toEqual(['Wszystkie', 'Przekazany do realizacji', 'Zrealizowany']);
    form.controls.status.setValue('8');
    await later();
    expect(applied).toEqual(['orderStatusId in 4,9999,8', 'orderStatusId in 8']);
  });

  it('leaves what the list is defined by, and what other forms ask for', async () => {
    const orders = lists.orders({ statuses: [4, 8] });
    groups = new Map(Object.entries(orders.groups!));
    const asked = () => {
      const { filters, sorter } = buildQuery(orders, [...groups.values()]);
      return [...filters!, ...sorter!].map((part) =>
        `${part!.field} ${'value' in part! ? part.value : ''}`.trim(),
      );
    };
    const search = new OrderSearchForm(list);
    search.controls.search.setValue('czynsz');
    await later(700);
    const searched = 'title,recipientName,recipientAddress,recipientAddress czynsz';
    expect(asked()).toEqual(['packageId', 'orderStatusId 4,8', searched, 'paymentDate']);
    const status = new StatusFilterForm(list, 'orderStatusId', [4, 8]);
    new SortForm(list, 'creationDate');
    await later();
    status.controls.status.setValue('8');
    await later();
    expect(asked()).toEqual(['packageId', 'orderStatusId 8', searched, 'creationDate']);
  });

  it('searches once when the customer has stopped typing, and not after it was closed', async () => {
    const form = new OrderSearchForm(list);
    await later(700);
    applied = [];
    for (const text of ['c', 'cz', 'czynsz']) {
      form.controls.search.setValue(text);
      await later(300);
    }
    expect(applied).toEqual([]);
    await later(400);
    expect(applied).toEqual(['title,recipientName,recipientAddress,recipientAddress any_ilike czynsz']);
    form.controls.search.setValue('czynsz za maj');
    await later();
    form.dispose();
    await later(1000);
    expect(applied).toHaveLength(1);
  });

  it('with a button applies when told, and can be cleared', async () => {
    const form = new OrderAdvancedFilterForm(list);
    form.setValue({ title: 'czynsz', amount: { rangeDown: '5' }, paymentDate: { mode: 'last7days' } });
    await later();
    expect(applied).toEqual([]);
    form.apply();
    expect(groups.get('advanced')?.filters.map(({ field }) => field)).toEqual([
      'title',
      'amount',
      'paymentDate',
    ]);
    const again = new OrderAdvancedFilterForm(list);
    await later();
    expect(again.value).toMatchObject({ title: 'czynsz', paymentDate: { mode: 'last7days' } });
    again.reset();
    again.apply();
    expect(groups.get('advanced')?.filters).toEqual([]);
  });
});
