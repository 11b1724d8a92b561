import { beforeEach, expect, it, vi } from 'vitest';
import { HostError, installHost } from '../platform/host.ts';
import pl from '../resources/lang/pl.json';
import { setTranslations, TranslationMap, translate, translateText } from './translate.ts';
import { TranslateBloc } from './translateBloc.ts';

let stored: string | null;

beforeEach(() => {
  stored = null;
  installHost({
    on: () => () => {},
    call: async (_, method, args) => {
      if (method === 'write') stored = String(args?.value);
      return method === 'read' ? stored : true;
    },
  });
});

it('shows no keys before a language is loaded', async () => {
  vi.resetModules();
  const fresh = await import('./translate.ts');
  expect([fresh.translate('error_header'), fresh.translateText('1203')]).toEqual(['', '']);
});

it.each(['pl_PL', 'en-US', '', 'no locale at all'])(
  'speaks Polish to a phone set to "%s"',
  async (locale) => {
    const bloc = new TranslateBloc();
    await bloc.load(locale);
    expect(translate('error_header')).toBe(pl.error_header);
    expect(bloc.currentState?.language).toBe('pl');
  },
);

it('has texts although the phone cannot read what it keeps', async () => {
  installHost({ on: () => () => {}, call: () => Promise.reject(new HostError('failed', 'No disk.')) });
  await new TranslateBloc().load('pl');
  expect(translate('error_header')).toBe(pl.error_header);
});

it('changes only to a language that it has, and remembers it', async () => {
  const bloc = new TranslateBloc();
  expect([await bloc.changeLanguage('de'), stored, bloc.currentState]).toEqual([false, null, null]);
  expect([await bloc.changeLanguage('pl-PL'), stored]).toEqual([true, 'pl']);
});

it('fills in parameters, and answers a text that is no key as it is', () => {
  setTranslations(new TranslationMap('pl', { limit: 'Od {min} do {max}, {min}!' }));
  expect(translateText('limit', { min: '$&', max: 7 })).toBe('Od $& do 7, $&!');
  expect(translateText('limit', { max: 7 })).toBe('Od {min} do 7, {min}!');
  expect(translateText('1203')).toBe('1203');
});
