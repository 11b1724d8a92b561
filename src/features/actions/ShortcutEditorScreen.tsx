import { useEffect, useRef, useState } from 'react';
import { useOnState, useOwnBloc } from '../../core/bloc/hooks.ts';
import { useAskAgain } from '../../ui/gates/useAskAgain.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { type ReorderableItem, ReorderableItemList } from '../../ui/lists/ReorderableItemList.tsx';
import { notifyError } from '../../ui/notifications/notify.ts';
import { ErrorContent } from '../../ui/states/ErrorContent.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { InfoTextRow } from '../../ui/text/InfoTextRow.tsx';
import type { ActionItem, ActionList, ProductAction } from './actionList.ts';
import { ProductActionsBloc, ProductActionsFailed, ProductActionsLoaded } from './productActionsBloc.ts';
import css from './ShortcutEditorScreen.module.css';

/** Stands between the shortcuts and the actions that could become some. */
const border = 'border';
type Row = ProductAction | typeof border;

interface ShortcutEditorScreenProps<T extends ActionItem> {
  list: ActionList<T>;
  item: T;
}

/** The customer chooses which actions he wants at hand, and in which order. Each change holds at once. */
export function ShortcutEditorScreen<T extends ActionItem>({ list, item }: ShortcutEditorScreenProps<T>) {
  const bloc = useOwnBloc(() => new ProductActionsBloc(list));
  const [rows, setRows] = useState<readonly Row[]>([]);
  const hasMoved = useRef(false);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => void bloc.load(item), [bloc, item]);
  useAskAgain(hasFailed, () => bloc.show());
  useOnState(bloc, (state) => {
    if (state instanceof ProductActionsLoaded) setFailed(false);
    // What the customer has moved since stays where he put it.
    if (state instanceof ProductActionsLoaded && !hasMoved.current)
      setRows([...state.chosen, border, ...state.rest]);
    if (!(state instanceof ProductActionsFailed)) return;
    if (rows.length === 0) setFailed(true);
    else notifyError('Ustaw skróty', state.message);
  });

  function move(from: number, to: number): void {
    const rest = rows.toSpliced(from, 1);
    const next = rest.toSpliced(to, 0, rows[from]!);
    hasMoved.current = true;
    setRows(next);
    void bloc.setShortcuts(next.slice(0, next.indexOf(border)) as ProductAction[]);
  }

  /** To the end of the other group. */
  function toggle(key: string): void {
    const from = rows.findIndex((row) => keyOf(row) === key);
    const isActive = from < rows.indexOf(border);
    move(from, isActive ? rows.length - 1 : rows.indexOf(border));
  }

  return (
    <ScreenFrame title="Ustaw skróty">
      {hasFailed && <ErrorContent header="Coś poszło nie tak" body="Nie udało się załadować skrótów." />}
      {rows.length > 0 && (
        <>
          <NoContentView
            className={css.hint}
            header="Aktywność i kolejność skrótów"
            body="Aby ustawić aktywność lub zmienić kolejność skrótu, przytrzymaj go i przeciągnij na wybrane miejsce."
          />
          <InfoTextRow text="Aktywne skróty" />
          <ReorderableItemList
            label="Skróty"
            items={rows.map((row, index) => itemOf(row, index < rows.indexOf(border)))}
            onReorder={move}
            onPress={toggle}
          />
        </>
      )}
    </ScreenFrame>
  );
}

const keyOf = (row: Row) => (row === border ? border : row.key);

function itemOf(row: Row, isActive: boolean): ReorderableItem {
  if (row === border) {
    const name = 'Dostępne skróty';
    return { key: border, name, view: <InfoTextRow text={name} />, isFixed: true };
  }
  const name = `${row.group}: ${row.title}`;
  return {
    key: row.key,
    name: `${name}, ${isActive ? 'aktywny' : 'nieaktywny'}`,
    view: (
      <span className={css.row} data-active={isActive || undefined}>
        <Icon name={isActive ? 'circle-minus' : 'circle-plus'} size={26} />
        <AppTextView text={name} font="heading" size={14} weight={500} maxLines={2} />
      </span>
    ),
  };
}
