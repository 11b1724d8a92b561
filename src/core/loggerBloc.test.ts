import { expect, it, vi } from 'vitest';
import { BlocProvider } from './bloc/blocProvider.ts';
import { appLogger } from './log.ts';
import { LoggerBloc } from './loggerBloc.ts';
import { RestResponse } from './rest/restResponse.ts';

it('keeps and prints the newest lines of every logger, without what the bank answered', () => {
  const print = vi.spyOn(console, 'debug').mockReturnValue();
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const fail = vi.spyOn(console, 'error').mockReturnValue();
  const bloc = new BlocProvider().get(LoggerBloc);
  appLogger('STORAGE').warning('A request failed.', new RestResponse({ rawText: 'PL47 1234' }));
  expect(bloc.records).toHaveLength(1);
  expect(warn).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/^STORAGE WARNING .* A request failed\. .*9 characters$/),
  );
  appLogger().severe('Lost.');
  expect(fail).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/Lost\.$/));
  // As an iPhone has it.
  const error = Object.assign(new TypeError('No rights'), { stack: 'open@app.js:1:20' });
  appLogger().severe('Lost again.', error);
  expect(fail.mock.calls.flat().slice(1)).toEqual([
    expect.stringMatching(/Lost again\. TypeError: No rights$/),
    'open@app.js:1:20',
  ]);

  bloc.printChunked(`${'x'.repeat(1700)}\ny`);
  expect(print.mock.calls.map(([text]) => text.length)).toEqual([800, 800, 100, 1]);

  for (let i = 0; i < 1500; i++) appLogger().info(`line ${i}`);
  expect(bloc.records).toHaveLength(1000);
  expect(bloc.records.at(-1)?.message).toBe('line 1499');

  print.mockClear();
  bloc.dispose();
  appLogger().info('after the end');
  expect(bloc.records.at(-1)?.message).toBe('line 1499');
  expect(print).not.toHaveBeenCalled();
});
