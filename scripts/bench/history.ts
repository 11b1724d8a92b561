/** Scrolling through a long history, page by page, to its end. */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { encode, makeHistory } from '../../bank/index.ts';
import { blocProvider } from '../../src/core/bloc/blocProvider.ts';
import { filterBy } from '../../src/core/lists/listFilters.ts';
import { buildAddress } from '../../src/core/rest/address.ts';
import { RestResponseCache } from '../../src/core/rest/cache.ts';
import { RestRequestHooks } from '../../src/core/rest/requestHooks.ts';
import { AclService } from '../../src/core/rights/aclService.ts';
import { HistoryListBloc } from '../../src/features/history/historyListBloc.ts';
import { HistoryListResponse } from '../../src/models/history.ts';
import { installHost } from '../../src/platform/host.ts';
import type { Measurement } from './measurement.ts';

const count = 5_000;
const pageSize = 10;
const pages = count / pageSize;

export async function history(): Promise<Measurement[]> {
  const operations = makeHistory(count);
  const answerOf = (page: number, size: number) => {
    const rows = operations.slice((page - 1) * size, page * size);
    return encode({ count, summary: [{ amount: '-12.50' }], history: rows });
  };
  installBank(answerOf);
  await blocProvider.get(AclService).load();

  const ofRecords = await memoryOf(() =>
    Array.from({ length: pages }, (_, page) => HistoryListResponse.fromJson(answerOf(page + 1, pageSize))),
  );
  const times: number[] = [];
  const ofList = await memoryOf(() => scroll(times));
  const left = await memoryOf(async () => void (await scroll([])).dispose());
  blocProvider.disposeNonRoot();
  RestResponseCache.clear();
  const average = (some: number[]) => some.reduce((sum, time) => sum + time, 0) / some.length;
  return [
    {
      name: `${count} operations page by page: memory, against the bare records`,
      value: ofList / ofRecords,
      unit: '×',
      aim: 1.1,
    },
    {
      name: 'the same: memory that stays when the list is closed',
      value: left / ofRecords,
      unit: '×',
      aim: 0.1,
    },
    {
      name: 'the same: time for one of the last pages, against one of the first',
      value: average(times.slice(-100)) / average(times.slice(100, 200)),
      unit: '×',
      aim: 2,
    },
  ];
}

async function scroll(times: number[]): Promise<HistoryListBloc> {
  const list = new HistoryListBloc();
  list.setFilterGroup('basic', { value: {}, filters: [filterBy('accountId', '=', 1)], sorters: [] });
  await list.loadNextPage();
  while (list.canRequestNextPage) {
    const start = performance.now();
    await list.loadNextPage();
    times.push(performance.now() - start);
  }
  return list;
}

/** What is still held when `run` has ended and its result is in use. */
async function memoryOf(run: () => unknown): Promise<number> {
  setFlagsFromString('--expose_gc');
  const collectGarbage: () => void = runInNewContext('gc');
  const heapUsed = () => {
    collectGarbage();
    return process.memoryUsage().heapUsed;
  };
  const before = heapUsed();
  const held = [await run()];
  const used = heapUsed() - before;
  held.pop();
  return used;
}

/** Answers at once: what is measured is the application. */
function installBank(answerOf: (page: number, size: number) => string): void {
  RestRequestHooks.installRequestPreparer(async (request) => {
    request.applyDefaultTimeout().setBaseUrlIfAbsent('https://bank/restapi/');
    request.url = buildAddress(request);
  });
  installHost({
    on: () => () => {},
    async call(_, method, args, options) {
      if (method !== 'send') return true;
      const [, page, size] = /page=(\d+),(\d+)/.exec(String(args?.url)) ?? [];
      const body = page ? answerOf(Number(page), Number(size)) : '{"accountsHistory":1}';
      options?.onPart?.({ status: 200, reason: 'OK', headers: [['Content-Type', 'application/json']] });
      options?.onPart?.(new TextEncoder().encode(body));
      return null;
    },
  });
}
