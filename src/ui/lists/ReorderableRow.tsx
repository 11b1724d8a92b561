import { type AnimateLayoutChanges, defaultAnimateLayoutChanges, useSortable } from '@dnd-kit/sortable';
import { AppInkWell } from '../buttons/AppInkWell.tsx';
import { Icon } from '../icons/Icon.tsx';
import type { ReorderableItem } from './ReorderableItemList.tsx';
import css from './ReorderableRow.module.css';

interface ReorderableRowProps {
  item: ReorderableItem;
  onPress?: () => void;
  onMoveUp: () => void;
}

/** The customer sees where a row has gone, also when he did not drag it there. */
const animateLayoutChanges: AnimateLayoutChanges = (change) =>
  defaultAnimateLayoutChanges({ ...change, wasDragging: true });

export function ReorderableRow({ item, onPress, onMoveUp }: ReorderableRowProps) {
  const { key, name, view, isFixed = false } = item;
  const { attributes, listeners, setNodeRef, setActivatorNodeRef, transform, transition, isDragging } =
    useSortable({ id: key, disabled: { draggable: isFixed }, animateLayoutChanges });
  return (
    <li
      ref={setNodeRef}
      className={css.row}
      data-dragging={isDragging || undefined}
      style={{ transform: transform ? `translateY(${transform.y}px)` : undefined, transition }}
      {...(isFixed ? {} : listeners)}
    >
      <AppInkWell className={css.view} label={name} onPress={isFixed ? null : onPress}>
        {view}
      </AppInkWell>
      {!isFixed && (
        <button
          ref={setActivatorNodeRef}
          type="button"
          className={css.handle}
          aria-label={`Przenieś wyżej: ${name}`}
          aria-describedby={attributes['aria-describedby']}
          onClick={onMoveUp}
        >
          <Icon name="grip-horizontal" size={20} />
        </button>
      )}
    </li>
  );
}
