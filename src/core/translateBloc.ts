import { BlocState, HoldingBloc } from './bloc/blocBase.ts';
import { appLogger } from './log.ts';
import { appStorage, StorageKey } from './storage.ts';
import { setTranslations, TranslationMap } from './translate.ts';

/** Other texts are current from now on: everything drawn has to be drawn anew. */
export class TranslationsLoadedState extends BlocState {
  constructor(readonly language: string) {
    super();
  }
}

const files: Record<string, () => Promise<{ default: Record<string, string> }>> = {
  pl: () => import('../resources/lang/pl.json'),
};

/** The languages and their texts, each loaded when it is first wanted. */
export class TranslateBloc extends HoldingBloc<TranslationsLoadedState> {
  static readonly registeredName = 'core_blocs.TranslateBloc';
  override readonly keepAtRoot = true;
  /** Each language with its own name for itself. */
  readonly languages: ReadonlyMap<string, string> = new Map([['pl', 'Polski']]);
  private readonly loaded = new Map<string, TranslationMap>();

  supportsLocale(locale: string): boolean {
    return this.languages.has(languageOf(locale));
  }

  /** Loads the customer's language, else the phone's, else the first that there is. */
  async load(phoneLocale: string): Promise<void> {
    const wanted = [await this.readChoice(), phoneLocale, ...this.languages.keys()];
    const locale = wanted.find((locale) => locale !== null && this.supportsLocale(locale));
    await this.show(languageOf(locale!));
    appLogger().info(`Load translate delegate: ${languageOf(phoneLocale)}`);
  }

  /** False when there are no texts in that language. */
  async changeLanguage(locale: string): Promise<boolean> {
    if (!this.supportsLocale(locale)) return false;
    await this.show(languageOf(locale));
    return appStorage.write(StorageKey.APP_LANG, languageOf(locale));
  }

  /** A phone that cannot tell the customer's choice still gets texts: they have to tell what is wrong with it. */
  private async readChoice(): Promise<string | null> {
    try {
      return await appStorage.read(StorageKey.APP_LANG, 'text');
    } catch (error) {
      appLogger().severe('Unable to read the language.', error);
      return null;
    }
  }

  private async show(language: string): Promise<void> {
    const texts =
      this.loaded.get(language) ?? new TranslationMap(language, (await files[language]!()).default);
    this.loaded.set(language, texts);
    setTranslations(texts);
    this.addState(new TranslationsLoadedState(language));
  }
}

/** "pl_PL" and "pl" are the same language, "iw" is now called "he". */
function languageOf(locale: string): string {
  try {
    return new Intl.Locale(locale.replaceAll('_', '-')).language;
  } catch {
    return '';
  }
}
