import { type ReactNode, useEffect, useRef } from 'react';
import { Button, GridList, GridListItem } from 'react-aria-components/GridList';
import {
  DropIndicator,
  type DroppableCollectionReorderEvent,
  useDragAndDrop,
} from 'react-aria-components/useDragAndDrop';
import { Icon } from '../icons/Icon.tsx';
import { wantsLessMotion } from '../motion.ts';
import css from './ReorderableItemList.module.css';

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

/** A list that the customer puts in order: by holding a row and dragging it, or with the keys of its handle. */
export function ReorderableItemList({ label, items, onReorder, onPress }: ReorderableItemListProps) {
  const indexOf = (key: unknown) => items.findIndex((item) => item.key === key);

  function reorder({ keys, target }: DroppableCollectionReorderEvent): void {
    const from = indexOf([...keys][0]);
    const place = indexOf(target.key) + (target.dropPosition === 'after' ? 1 : 0);
    const to = place > from ? place - 1 : place;
    if (to !== from) onReorder(from, to);
  }

  const { dragAndDropHooks } = useDragAndDrop({
    getItems: (keys) => [...keys].map((key) => ({ 'text/plain': items[indexOf(key)]?.name ?? '' })),
    onReorder: reorder,
    renderDropIndicator: (target) => <DropIndicator target={target} className={css.place} />,
  });

  const list = useMovingRows();
  return (
    <GridList
      ref={list}
      className={css.list}
      aria-label={label}
      items={items.map((item) => ({ ...item, id: item.key }))}
      disabledKeys={items.filter((item) => item.isFixed).map((item) => item.key)}
      dragAndDropHooks={dragAndDropHooks}
      onAction={onPress && ((key) => onPress(String(key)))}
    >
      {({ name, view, isFixed }) => (
        <GridListItem className={css.item} textValue={name}>
          <div className={css.view}>{view}</div>
          <Button slot="drag" className={css.handle} data-hidden={isFixed || undefined}>
            <Icon name="grip-horizontal" size={20} />
          </Button>
        </GridListItem>
      )}
    </GridList>
  );
}

/** Lets the customer see where a row has gone: it slides there, and a new one fades in. */
function useMovingRows() {
  const list = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const element = list.current!;
    const rowsOf = () => [...element.querySelectorAll<HTMLElement>('[role="row"]')];
    const placesOf = () => new Map(rowsOf().map((row) => [row.dataset.key, row.offsetTop]));
    let places = placesOf();
    const observer = new MutationObserver(() => {
      const before = places;
      places = placesOf();
      if (before.size === 0 || wantsLessMotion()) return;
      for (const row of rowsOf()) {
        const place = before.get(row.dataset.key);
        if (place === row.offsetTop) continue;
        const from = place === undefined ? { opacity: 0 } : { translate: `0 ${place - row.offsetTop}px` };
        row.animate([from, {}], { duration: 200, easing: 'ease-out' });
      }
    });
    observer.observe(element, { childList: true });
    return () => observer.disconnect();
  }, []);
  return list;
}
