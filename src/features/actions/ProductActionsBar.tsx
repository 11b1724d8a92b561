import { useEffect, useRef } from 'react';
import { useBlocState, useOwnBloc } from '../../core/bloc/hooks.ts';
import { appLogger } from '../../core/log.ts';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { clearGlobalOverlay, showGlobalOverlay } from '../../ui/dialogs/waiting.ts';
import { dismissNotification, notifyError } from '../../ui/notifications/notify.ts';
import type { ActionItem, ActionList, ProductAction } from './actionList.ts';
import { ProductActionsBloc, ProductActionsFailed, ProductActionsLoaded } from './productActionsBloc.ts';
import { ShortcutTile, type TilePalette } from './ShortcutTile.tsx';
import css from './ProductActionsBar.module.css';

interface ProductActionsBarProps<T extends ActionItem> {
  list: ActionList<T>;
  /** What the actions are for. */
  item: T;
  className?: string;
}

/** What the customer can do with a product, an operation or the like: a strip of tiles. */
export function ProductActionsBar<T extends ActionItem>(props: ProductActionsBarProps<T>) {
  const { list, item, className = '' } = props;
  const bloc = useOwnBloc(() => new ProductActionsBloc(list));
  useEffect(() => void bloc.load(item), [bloc, item]);
  const state = useBlocState(bloc, 0);
  // Who goes back waits no longer for an action that he started here.
  useBackKey(() => {
    clearGlobalOverlay();
    return false;
  });
  // The tiles stay while the actions of a changed item are found out.
  const loaded = useRef<ProductActionsLoaded | null>(null);
  if (state instanceof ProductActionsLoaded) loaded.current = state;
  // They keep their room from the first moment on, so that nothing below them jumps.
  if (!loaded.current)
    return state instanceof ProductActionsFailed ? null : <Placeholders className={className} />;
  const { chosen, rest } = loaded.current;
  const isEditable = list.defaultShortcuts !== undefined;
  if (chosen.length === 0 && (rest.length === 0 || !isEditable)) return null;
  return (
    <div className={`${css.place} ${className}`}>
      <div className={css.tiles}>
        {chosen.map((action, position) => (
          <ShortcutTile
            key={action.key}
            action={action}
            palette={action.image ? 'blik' : paletteAt(position)}
            onPress={() => void run(bloc, action)}
          />
        ))}
        {isEditable && (
          <ShortcutTile action={editAction} palette="neutral" onPress={() => void editShortcuts(props)} />
        )}
      </div>
    </div>
  );
}

const editAction = { group: 'Ustaw', title: 'Skróty', icon: 'layout-grid-add' } as const;

async function editShortcuts<T extends ActionItem>({ list, item }: ProductActionsBarProps<T>): Promise<void> {
  const { ShortcutEditorScreen } = await import('./ShortcutEditorScreen.tsx');
  void pushScreen(<ShortcutEditorScreen list={list} item={item} />);
}

const paletteAt = (position: number) => ((position % 3) + 1) as TilePalette;

async function run<T extends ActionItem>(bloc: ProductActionsBloc<T>, action: ProductAction): Promise<void> {
  const { failureMessage, group, showsProgress } = action;
  dismissNotification();
  if (showsProgress) showGlobalOverlay();
  try {
    await bloc.run(action);
  } catch (error) {
    appLogger().warning('Unable to execute action.', error);
    notifyError(
      group,
      failureMessage ??
        'Nie udało się wykonać akcji. Jeśli problem będzie się powtarzał, skontaktuj się z obsługą Banku.',
    );
  } finally {
    if (showsProgress) clearGlobalOverlay();
  }
}

function Placeholders({ className }: { className: string }) {
  return (
    <div className={`${css.place} ${className}`} aria-hidden="true">
      <div className={css.tiles}>
        {[1, 2, 3].map((tile) => (
          <div key={tile} className={css.placeholder} />
        ))}
      </div>
    </div>
  );
}
