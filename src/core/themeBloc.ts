import { BlocState } from './bloc/blocBase.ts';
import { type Named, SelectionBloc } from './bloc/selectionBloc.ts';
import { appLogger } from './log.ts';
import { StorageKey } from './storage.ts';
import { delay } from './timing.ts';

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

  /** Without a theme: the one chosen earlier, else the first. */
  async loadTheme(theme?: T): Promise<void> {
    const found = theme ?? (await this.findChoice()) ?? this.items[0];
    if (found) await this.setTheme(found);
  }

  private async findChoice(): Promise<T | undefined> {
    try {
      const name = await this.readChoice();
      return this.items.find((item) => item.name === name);
    } catch (error) {
      appLogger().severe('Unable to read the theme.', error);
      return undefined;
    }
  }
}
