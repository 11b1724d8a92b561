import { filter, Subject } from 'rxjs';
import { appContext } from '../../core/appContext.ts';
import { BlocState } from '../../core/bloc/blocBase.ts';
import { LoadingBloc } from '../../core/bloc/loadingBloc.ts';
import type { Offers } from '../../core/offers.ts';
import { appStorage } from '../../core/storage.ts';
import { listOf, text } from '../../registry/kinds.ts';
import { showGlobalOverlay } from '../../ui/dialogs/waiting.ts';
import type { ActionItem, ActionList, ProductAction } from './actionList.ts';

export abstract class ProductActionsState extends BlocState {}
export class ProductActionsLoading extends ProductActionsState {}

export class ProductActionsLoaded extends ProductActionsState {
  constructor(
    /** The customer's shortcuts in his order, or all actions where he chooses none. */
    readonly chosen: readonly ProductAction[],
    /** What else he could choose. */
    readonly rest: readonly ProductAction[],
    /** The chosen ones of which nobody can tell yet whether the customer can use them. */
    readonly unknown: readonly ProductAction[],
    /** False while some are still being checked. */
    readonly isSettled: boolean,
  ) {
    super();
  }
}

export class ProductActionsFailed extends ProductActionsState {
  constructor(readonly message: string) {
    super();
  }
}

/** All items of a kind share their shortcuts. */
const changes = new Subject<string>();

interface Findings<T extends ActionItem> {
  readonly list: ActionList<T>;
  readonly offers: Offers<ProductAction<T>>;
  readonly keys: readonly (string | null)[] | null;
}

/** What was found out about each item last: its next view begins with that, in place of a gap. */
let latest = new WeakMap<ActionItem, Map<string, unknown>>();
changes.subscribe(() => {
  latest = new WeakMap();
});

/** Each profile has its own rights and shortcuts, and without a login a customer can do less. */
const situationOf = <T extends ActionItem>(list: ActionList<T>): string =>
  `${storageKeyOf(list)} ${appContext().loggedIn}`;

function findingsOf<T extends ActionItem>(item: T, list: ActionList<T>): Findings<T> | null {
  const found = latest.get(item)?.get(situationOf(list)) as Findings<T> | undefined;
  return found?.list === list ? found : null;
}

/** Puts an action first among the customer's shortcuts, or takes it away. */
export async function placeShortcut<T extends ActionItem>(
  list: ActionList<T>,
  key: string,
  isWanted: boolean,
): Promise<void> {
  const others = ((await readShortcuts(list)) ?? []).filter((other) => other !== key);
  if (await appStorage.write(storageKeyOf(list), isWanted ? [key, ...others] : others))
    changes.next(list.type);
}

/** What the customer can do with one item, and which of it he wants at hand. */
export class ProductActionsBloc<T extends ActionItem> extends LoadingBloc<ProductActionsState> {
  private item: T | null = null;
  /** All of the customer's shortcuts, and what can be done with this item. */
  private known: { keys: readonly (string | null)[]; available: readonly ProductAction[] } | null = null;

  constructor(private list: ActionList<T>) {
    super();
    this.owns(changes.pipe(filter((type) => type === this.list.type)).subscribe(() => void this.show()));
  }

  /** Whether it tells already what the customer can do with just this item. */
  isAbout(item: T, list: ActionList<T>): boolean {
    return item === this.item && list === this.list;
  }

  /** A second call takes the place of the first. `list`: some kinds of items have other actions by now. */
  load(item: T, list = this.list): Promise<void> {
    this.list = list;
    this.item = item;
    const earlier = findingsOf(item, list);
    this.addState(earlier ? this.arrange(earlier.offers, earlier.keys, true) : new ProductActionsLoading());
    return this.show();
  }

  /**
   * In the given order. Those that other items can show, but not this one, keep their places. Of two quick changes the
   * later one stays.
   */
  async setShortcuts(actions: readonly ProductAction[]): Promise<void> {
    const { keys: before = [], available = [] } = this.known ?? {};
    const chosen = actions.map(({ key }) => key);
    const keys = before.flatMap((key) =>
      available.some((action) => action.key === key) ? chosen.splice(0, 1) : [key],
    );
    keys.push(...chosen);
    if (await appStorage.write(storageKeyOf(this.list), keys)) changes.next(this.list.type);
    else this.addState(new ProductActionsFailed('Nie udało się zapisać aktualnego ustawienia skrótów.'));
  }

  /** A second tap while it runs does nothing. */
  run({ key }: ProductAction): Promise<void> {
    return this.once('run', async () => {
      const action = this.list.actions.find((offered) => offered.key === key);
      const { item } = this;
      if (!action || !item) return;
      if (action.showsProgress) await showGlobalOverlay((left) => action.run(item, left));
      else await action.run(item);
    });
  }

  /** Finds out anew what the customer can do; what is known stays in sight meanwhile. */
  show(): Promise<void> {
    return this.loadNewest(
      'load',
      async (isNewest) => {
        const { list, item } = this;
        if (!item) return null;
        const earlier = findingsOf(item, list)?.offers ?? [];
        const situation = situationOf(list);
        const keys = await readShortcuts(list);
        const offers = await list.offersFor(item, (soFar) => {
          const known = new Map(soFar);
          for (const [action, isOffered] of earlier)
            if (known.get(action) === null) known.set(action, isOffered);
          if (isNewest()) this.addState(this.arrange(known, keys, false));
        });
        if (!isNewest()) return null;
        const findings: Findings<T> = { list, offers, keys };
        latest.set(item, new Map(latest.get(item)).set(situation, findings));
        return this.arrange(offers, keys, true);
      },
      (message) => new ProductActionsFailed(message),
    );
  }

  /** An action of which nobody can tell yet has its place among the chosen ones. */
  private arrange(
    offers: Offers<ProductAction<T>>,
    keys: readonly (string | null)[] | null,
    isSettled: boolean,
  ): ProductActionsLoaded {
    const available = [...offers.keys()].filter((action) => offers.get(action) !== false);
    const isUnknown = (action: ProductAction<T>) => offers.get(action) === null;
    if (!keys) return new ProductActionsLoaded(available, [], available.filter(isUnknown), isSettled);
    this.known = { keys, available };
    const chosen = keys.flatMap((key) => available.find((action) => action.key === key) ?? []);
    const rest = available.filter((action) => !chosen.includes(action) && !isUnknown(action));
    return new ProductActionsLoaded(chosen, rest, chosen.filter(isUnknown), isSettled);
  }
}

async function readShortcuts<T extends ActionItem>(
  list: ActionList<T>,
): Promise<readonly (string | null)[] | null> {
  if (!list.defaultShortcuts) return null;
  return (await appStorage.read(storageKeyOf(list), listOf(text))) ?? list.defaultShortcuts();
}

const storageKeyOf = <T extends ActionItem>({ type }: ActionList<T>): string =>
  `${appContext().user?.currentModulo ?? null}_actions_${type}`;
