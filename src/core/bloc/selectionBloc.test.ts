import { beforeEach, describe, expect, it, vi } from 'vitest';
import { installHost } from '../../platform/host.ts';
import { ConfigBloc, type EnvironmentConfig } from '../start/configBloc.ts';
import { ThemeBloc } from '../themeBloc.ts';

let kept: Map<string, string>;
let isUnreadable: boolean;

beforeEach(() => {
  isUnreadable = false;
  kept = new Map();
  installHost({
    on: () => () => {},
    call: async (_, method, args) => {
      const { key, value } = args as { key: string; value: string };
      if (method === 'read' && isUnreadable) throw new Error('The phone is busy.');
      if (method === 'read') return kept.get(key) ?? null;
      if (value === 'broken') throw new Error('The phone is full.');
      kept.set(key, value);
      return true;
    },
  });
});

const themes = ['light', 'green', 'dark', 'broken'].map((name) => ({ name }));

describe('ThemeBloc', () => {
  it.each([
    ['nothing', undefined, undefined, 'light', 'light'],
    ['an earlier choice', 'dark', undefined, 'dark', 'dark'],
    ['a theme that is gone', 'pink', undefined, 'light', 'light'],
    ['a new choice', 'dark', 'green', 'green', 'green'],
    ['a choice that cannot be kept', 'dark', 'broken', 'broken', 'dark'],
  ])('with %s stored', async (_, stored, chosen, current, storedThen) => {
    if (stored) kept.set('default_StorageKey.APP_THEME', stored);
    const bloc = new ThemeBloc();
    bloc.setItems(themes);
    await bloc.loadTheme(themes.find(({ name }) => name === chosen));
    expect(bloc.current?.name).toBe(current);
    expect(kept.get('default_StorageKey.APP_THEME')).toBe(storedThen);
    expect(String(bloc.currentState)).toBe('State: ThemeChangedState');
  });

  it('finds the choice again that the phone could not read at first', async () => {
    vi.useFakeTimers();
    kept.set('default_StorageKey.APP_THEME', 'dark');
    isUnreadable = true;
    const bloc = new ThemeBloc();
    bloc.setItems(themes);
    void bloc.loadTheme();
    await vi.advanceTimersByTimeAsync(1000);
    expect(bloc.current).toBeNull();
    isUnreadable = false;
    await vi.advanceTimersByTimeAsync(1000);
    vi.useRealTimers();
    expect(bloc.current?.name).toBe('dark');
    expect(kept.get('default_StorageKey.APP_THEME')).toBe('dark');
  });

  it('keeps the theme when another one is not in the list', async () => {
    const bloc = new ThemeBloc();
    bloc.setItems(themes);
    await bloc.loadTheme();
    await bloc.setTheme({ name: 'pink' });
    expect(bloc.currentState).toMatchObject({ message: 'Unable to find theme: pink' });
    expect(bloc.current?.name).toBe('light');
  });
});

it('loads the environment chosen earlier, or leaves the choice open', async () => {
  const bloc = new ConfigBloc();
  const prod = { name: 'prod' } as EnvironmentConfig;
  bloc.setItems([prod]);
  await bloc.loadConfig();
  expect(bloc.currentState).toBeNull();
  await bloc.loadConfig(prod);
  const next = new ConfigBloc();
  next.setItems([prod]);
  await next.loadConfig();
  expect(next.current).toBe(prod);
  next.setItems([]);
  await expect(next.loadConfig()).rejects.toThrow('Unable to find config: prod');
});
