import {
  type Active,
  type Announcements,
  closestCenter,
  DndContext,
  type DragEndEvent,
  type DragOverEvent,
  KeyboardSensor,
  MeasuringStrategy,
  MouseSensor,
  type Over,
  TouchSensor,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import { restrictToParentElement, restrictToVerticalAxis } from '@dnd-kit/modifiers';
import { SortableContext, sortableKeyboardCoordinates, verticalListSortingStrategy } from '@dnd-kit/sortable';
import type { ReactNode } from 'react';
import { ReorderableRow } from './ReorderableRow.tsx';

export interface ReorderableItem {
  key: string;
  /** Read out; what the customer sees is the row's view. */
  name: string;
  view: ReactNode;
  /** Stays where it is, such as a heading within the list. */
  isFixed?: boolean;
}

interface ReorderableItemListProps {
  label: string;
  items: readonly ReorderableItem[];
  /** `to` is the place that the item has afterwards. */
  onReorder: (from: number, to: number) => void;
  onPress?: (key: string) => void;
}

const holdToDrag = { activationConstraint: { delay: 500, tolerance: 8 } };
const dragAtOnce = { activationConstraint: { distance: 5 } };
const withArrows = { coordinateGetter: sortableKeyboardCoordinates };
/** Rows also slide to their places when none is dragged. */
const measuring = { droppable: { strategy: MeasuringStrategy.Always } };

/**
 * A list that the customer puts in order: by holding a row and dragging it, or with its handle, which takes keys and
 * taps. It asks the browser for touches only: not every web view drags by itself.
 */
export function ReorderableItemList({ label, items, onReorder, onPress }: ReorderableItemListProps) {
  const sensors = useSensors(
    useSensor(TouchSensor, holdToDrag),
    useSensor(MouseSensor, dragAtOnce),
    useSensor(KeyboardSensor, withArrows),
  );
  const indexOf = (end: Active | Over | null) => items.findIndex(({ key }) => key === end?.id);

  function drop({ active, over }: DragEndEvent): void {
    const [from, to] = [indexOf(active), indexOf(over)];
    if (to >= 0 && to !== from) onReorder(from, to);
  }

  const nameOf = (end: Active | Over | null) => items[indexOf(end)]?.name ?? '';
  const started = ({ active }: Pick<DragOverEvent, 'active'>) => `Przenosisz: ${nameOf(active)}.`;
  const announcements: Announcements = {
    onDragStart: started,
    // A row also lies over its own place at first.
    onDragOver: ({ active, over }) =>
      over?.id === active.id ? started({ active }) : `W miejsce: ${nameOf(over)}.`,
    onDragEnd: ({ active }) => `Przeniesiono: ${nameOf(active)}.`,
    onDragCancel: ({ active }) => `Bez zmian: ${nameOf(active)}.`,
  };

  return (
    <DndContext
      sensors={sensors}
      collisionDetection={closestCenter}
      modifiers={[restrictToVerticalAxis, restrictToParentElement]}
      measuring={measuring}
      accessibility={{ announcements, screenReaderInstructions: { draggable: instructions } }}
      onDragEnd={drop}
    >
      <SortableContext items={items.map(({ key }) => key)} strategy={verticalListSortingStrategy}>
        <ul aria-label={label}>
          {items.map((item, index) => (
            <ReorderableRow
              key={item.key}
              item={item}
              onPress={onPress && (() => onPress(item.key))}
              onMoveUp={() => index > 0 && onReorder(index, index - 1)}
            />
          ))}
        </ul>
      </SortableContext>
    </DndContext>
  );
}

const instructions =
  'Na klawiaturze: spacja podnosi pozycję i odkłada ją, strzałki ją przenoszą, Escape przerywa.';
