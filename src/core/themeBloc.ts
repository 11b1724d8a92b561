import { BlocState } from './bloc/blocBase.ts';
import { type Named, SelectionBloc } from './bloc/selectionBloc.ts';
import { appLogger } from './log.ts';
import { StorageKey } from './storage.ts';
import { delay, withRetries } from './timing.ts';

export abstract class ThemeState extends BlocState {}
export class ThemeLoadingState extends ThemeState {}
export class ThemeChangedState extends ThemeState {}

export class ThemeErrorState extends ThemeState {
  constructor(readonly message: string) {
    super();
  }
}

/** The colour themes and the customer's choice. */
export class ThemeBloc<T extends Named = Named> extends SelectionBloc<T, ThemeState> {
  static readonly registeredName = 'core_blocs.ThemeBloc';

  constructor() {
    super(StorageKey.APP_THEME);
  }

  async setTheme(theme: T): Promise<void> {
    this.addState(new ThemeLoadingState());
    if (!this.has(theme)) {
      this.addState(new ThemeErrorState(`Unable to find theme: ${theme.name}`));
      return;
    }
    await this.choose(theme);
    await delay(200);
    this.addState(new ThemeChangedState());
  }

  /** Without a theme: the one chosen earlier, else the first. A choice that cannot be read is not lost. */
  async loadTheme(theme?: T): Promise<void> {
    try {
      if (!theme && (await withRetries(() => this.findChoice())))
        return this.addState(new ThemeChangedState());
    } catch (error) {
      return appLogger().severe('Unable to read the theme.', error);
    }
    const first = theme ?? this.items[0];
    if (first) await this.setTheme(first);
  }
}
