import type pl from '../resources/lang/pl.json';

/** The texts that the application knows. */
export type TranslateKeys = keyof typeof pl;
export type TextParameters = Record<string, string | number>;

/** The texts of one language; a text holds its parameters as `{name}`. */
export class TranslationMap {
  private readonly texts: ReadonlyMap<string, string>;

  constructor(
    readonly language: string,
    texts: Record<string, string>,
  ) {
    this.texts = new Map(Object.entries(texts));
  }

  /** A key without a text is answered as it is. */
  translate(key: string, parameters: TextParameters = {}): string {
    let text = this.texts.get(key) ?? key;
    for (const [name, value] of Object.entries(parameters))
      text = text.replaceAll(`{${name}}`, () => String(value));
    return text;
  }
}

let current: TranslationMap | null = null;

export function setTranslations(map: TranslationMap): void {
  current = map;
}

/** The text in the customer's language; empty until a language is loaded, so that nobody ever reads a key. */
export function translate(key: TranslateKeys, parameters?: TextParameters): string {
  return translateText(key, parameters);
}

/** For texts that come from the bank, such as error codes: one that is no key is answered as it is. */
export function translateText(key: string, parameters?: TextParameters): string {
  return current?.translate(key, parameters) ?? '';
}
