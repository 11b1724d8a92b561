import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import type { LogRecord } from '../log.ts';
import { logRecords } from '../log.ts';
import { BlocState, HoldingBloc } from './blocBase.ts';
import { BlocProvider } from './blocProvider.ts';

class CountState extends BlocState {
  constructor(readonly count: number) {
    super();
  }
}
class SessionBloc extends HoldingBloc<CountState> {
  static readonly registeredName = 'test.SessionBloc';
  ended = false;
  constructor() {
    super();
    this.owns(() => {
      this.ended = true;
    });
  }
}
class RootBloc extends HoldingBloc<CountState> {
  static readonly registeredName = 'test.RootBloc';
  override readonly keepAtRoot = true;
}

const laterTurn = () => new Promise((resolve) => setTimeout(resolve));

describe('BlocProvider', () => {
  let lines: string[];
  let log: { unsubscribe(): void };
  beforeEach(() => {
    lines = [];
    log = logRecords.subscribe(({ logger, message }: LogRecord) => lines.push(`${logger} ${message}`));
  });
  afterEach(() => log.unsubscribe());

  it('ends at a logout what belongs to the session, and only that', async () => {
    const provider = new BlocProvider();
    const root = provider.get(RootBloc);
    const old = provider.get(SessionBloc);
    expect(provider.get(SessionBloc)).toBe(old);
    old.addState(new CountState(1));
    await laterTurn();
    provider.disposeNonRoot();
    expect(provider.get(RootBloc)).toBe(root);
    expect(root.isClosed).toBe(false);
    expect(old.ended).toBe(true);
    old.addState(new CountState(2));
    expect(old.currentState?.count).toBe(1);
    expect(provider.get(SessionBloc).currentState).toBeNull();
    expect(lines).toEqual([
      'BLOC_STATE State: CountState',
      'APPLICATION Dispose bloc: SessionBloc, Bloc: SessionBloc',
      "APPLICATION Bloc: SessionBloc: State: CountState: Stream subject already closed, can't add new event state.",
    ]);
  });

  it('refuses a class that nobody registered, each time', () => {
    class Unknown extends SessionBloc {}
    const provider = new BlocProvider();
    for (let i = 0; i < 2; i++)
      expect(() => provider.get(Unknown)).toThrow('Unable to reflect bloc in bloc provider, Unknown');
  });
});

it('tells listeners the latest state first, and new ones after addState has returned', async () => {
  const bloc = new RootBloc();
  const heard: number[] = [];
  bloc.addState(new CountState(1));
  bloc.stateStream.subscribe(({ count }) => heard.push(count));
  bloc.addState(new CountState(2));
  expect(heard).toEqual([]);
  await laterTurn();
  expect(heard).toEqual([1, 2]);
});
