import { useRef } from 'react';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { WaitingSign } from '../../ui/states/WaitingSign.tsx';
import type { ActionItem, ActionList, ProductAction } from './actionList.ts';
import type { ProductActionsBloc, ProductActionsLoaded } from './productActionsBloc.ts';
import { ShortcutTile, type TilePalette } from './ShortcutTile.tsx';
import { useProductActions } from './useProductActions.ts';
import css from './ProductActionsBar.module.css';

interface ProductActionsBarProps<T extends ActionItem> {
  list: ActionList<T>;
  /** What the actions are for. */
  item: T;
  /** One that has loaded them already. */
  bloc?: () => ProductActionsBloc<T>;
  /** Keeps the distance that the parts of a details screen have. */
  inDetails?: boolean;
  className?: string;
}

/** What the customer can do with a product, an operation or the like: a strip of tiles. */
export function ProductActionsBar<T extends ActionItem>(props: ProductActionsBarProps<T>) {
  const { list, item, bloc, inDetails = false } = props;
  const className = `${inDetails ? css.inDetails : ''} ${props.className ?? ''}`;
  const { loaded, hasFailed, run } = useProductActions(list, item, bloc);
  const places = usePlaces(loaded, item);
  // They keep their room from the first moment on, so that nothing below them jumps.
  if (!loaded) return hasFailed ? null : <ActionTilesPlaceholder className={className} />;
  const isEditable = list.defaultShortcuts !== undefined;
  if (places.length === 0 && (loaded.rest.length === 0 || !isEditable)) return null;
  return (
    <div className={`${css.place} ${className}`}>
      {/* The browser holds on to the tile that was first; others begin at the first one again. */}
      <div key={places.map(({ key }) => key).join()} className={css.tiles}>
        {places.map(({ key, action, isVacant }, position) =>
          action ? (
            <ShortcutTile
              key={key}
              action={action}
              palette={paletteOf(action, position)}
              onPress={() => void run(action)}
            />
          ) : isVacant ? (
            <div key={key} className={`${css.placeholder} ${css.vacant}`} />
          ) : (
            <WaitingSign key={key} className={css.placeholder} />
          ),
        )}
        {isEditable && (
          <ShortcutTile action={editAction} palette="neutral" onPress={() => void editShortcuts(props)} />
        )}
      </div>
    </div>
  );
}

interface Place {
  readonly key: string;
  /** Missing while nobody can tell whether the customer can use it … */
  readonly action?: ProductAction;
  /** … and when he then cannot. */
  readonly isVacant?: boolean;
}

/** A tile that was waited for keeps its place, whatever comes of it: the others do not move under a finger. */
function usePlaces(loaded: ProductActionsLoaded | null, item: unknown): readonly Place[] {
  const kept = useRef({ item, places: new Map<string, number>() });
  if (kept.current.item !== item) kept.current = { item, places: new Map() };
  if (!loaded) return [];
  const { chosen, rest, unknown } = loaded;
  const places: Place[] = chosen.map((action) =>
    unknown.includes(action) ? { key: action.key } : { key: action.key, action },
  );
  const known = new Set([...chosen, ...rest].map(({ key }) => key));
  for (const [key, place] of kept.current.places)
    if (!known.has(key)) places.splice(place, 0, { key, isVacant: true });
  for (const [place, { key, action }] of places.entries()) if (!action) kept.current.places.set(key, place);
  return places;
}

const editAction = { group: 'Ustaw', title: 'Skróty', icon: 'layout-grid-add' } as const;

async function editShortcuts<T extends ActionItem>({ list, item }: ProductActionsBarProps<T>): Promise<void> {
  const { ShortcutEditorScreen } = await import('./ShortcutEditorScreen.tsx');
  void pushScreen(<ShortcutEditorScreen list={list} item={item} />);
}

function paletteOf({ image, revokes }: ProductAction, position: number): TilePalette {
  if (image) return 'blik';
  return revokes ? 'red' : (((position % 3) + 1) as TilePalette);
}

export function ActionTilesPlaceholder({ className = '' }: { className?: string }) {
  return (
    <WaitingSign className={`${css.place} ${className}`}>
      <div className={css.tiles} aria-hidden="true">
        {[1, 2, 3, 4].map((tile) => (
          <div key={tile} className={css.placeholder} />
        ))}
      </div>
    </WaitingSign>
  );
}
