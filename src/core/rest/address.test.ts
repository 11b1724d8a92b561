import { expect, it } from 'vitest';
import { RestFilter, RestListQuery, RestPager, RestSort, RestSummaryItem } from '../../api/listQuery.ts';
import { RestRequest } from '../../api/restRequest.ts';
import { Decimal } from '../../registry/json.ts';
import { buildAddress } from './address.ts';

const history = () =>
  RestRequest.create('history', 'text').setBaseUrlIfAbsent('https://bank.pl:443/restapi/');
const sort = (direction: string, field: string) => new RestSort({ direction, field });
const base64 = (text: string) => Buffer.from(text).toString('base64');

it.each<[RestRequest, string]>([
  [history(), ''],
  [history().setListQuery(new RestListQuery()), ''],
  [history().setListQuery(new RestListQuery({ pager: new RestPager({ page: 1, size: 10 }) })), '?page=1,10'],
  [history().setListQuery(new RestListQuery({ sorter: [] })), '?sort='],
  [
    history().setPathSuffix('12/summary').setQueryParameters({ type: 'T', startDate: '2026-01-31' }),
    '/12/summary?type=T&startDate=2026-01-31',
  ],
  [
    history()
      .setQueryParameters({ type: 'T' })
      .setListQuery(
        new RestListQuery({
          filters: [
            new RestFilter({
              field: 'amount',
              header: '',
              matchMode: 'rangeBy',
              value: new Map([['rangeDown', new Decimal(100)]]),
            }),
            new RestFilter({ field: 'title', header: '', matchMode: 'ilike', value: 'żółć ~ÿ?>' }),
          ],
          summary: [new RestSummaryItem({ field: 'amount', header: '', operator: 'sum' })],
          sorter: [sort('-', 'documentDate'), sort('+', 'date')],
          pager: new RestPager({ page: 2, size: 10 }),
        }),
      ),
    [
      '?type=T',
      `filters=${base64(
        '[{"field":"amount","header":"","matchMode":"rangeBy","value":{"rangeDown":100.0}},' +
          '{"field":"title","header":"","matchMode":"ilike","value":"żółć ~ÿ?>"}]',
      )}`,
      `summary=${base64('[{"field":"amount","header":"","operator":"sum"}]')}`,
      'sort=-documentDate%2C%2Bdate',
      'page=2,10',
    ].join('&'),
  ],
])('writes addresses as the bank reads them (%#)', (request, rest) => {
  expect(buildAddress(request)).toBe(`https://bank.pl/restapi/history${rest}`);
});
