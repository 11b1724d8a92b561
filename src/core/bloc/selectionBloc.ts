import { appStorage } from '../storage.ts';
import { type BlocState, HoldingBloc } from './blocBase.ts';

export interface Named {
  readonly name: string;
}

/** Keeps one chosen item of a list, and remembers its name on the phone. */
export abstract class SelectionBloc<T extends Named, S extends BlocState> extends HoldingBloc<S> {
  override readonly keepAtRoot = true;
  private list: readonly T[] = [];
  private chosen: T | null = null;

  protected constructor(private readonly storageKey: string) {
    super();
  }

  get items(): readonly T[] {
    return this.list;
  }

  get current(): T | null {
    return this.chosen;
  }

  setItems(items: readonly T[]): void {
    this.list = items;
  }

  protected has(item: T): boolean {
    return this.list.some(({ name }) => name === item.name);
  }

  /** A choice that the phone cannot keep counts until the next start. */
  protected async choose(item: T): Promise<void> {
    this.chosen = item;
    await appStorage.write(this.storageKey, item.name);
  }

  protected readChoice(): Promise<string | null> {
    return appStorage.read(this.storageKey, 'text');
  }

  /** Answers whether the phone knows an earlier choice. One that was made meanwhile counts more. */
  protected async findChoice(): Promise<boolean> {
    const name = await this.readChoice();
    this.chosen ??= this.list.find((item) => item.name === name) ?? null;
    return this.chosen !== null;
  }
}
