import {
  type ReactNode,
  type RefObject,
  startTransition,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { type DrawnRows, drawRows, noRows } from './drawnRows.ts';
import { isInSight, Nearness } from './nearness.ts';
import { SteadyRows } from './SteadyRows.tsx';
import { isStill, whenStill } from './stillness.ts';

/** As many as a page of the bank's answers. Small enough to be drawn between two frames. */
const chunkSize = 10;

interface WindowedRowsProps<T> {
  items: readonly T[];
  /**
   * The text that `items` were searched for. With another text the list begins anew: nobody has a place among what it
   * has found.
   */
  searched?: string;
  /** About how high a row is; right after it was seen once. */
  rowHeight: number;
  /** The row of an item, with what stands between it and the one above. */
  children: (item: T, above: T | undefined) => ReactNode;
}

/**
 * Draws only the rows near the screen; empty boxes of their height stand for the others. What the customer sees stays
 * in its place when the items change.
 */
export function WindowedRows<T>({ items, searched, rowHeight, children }: WindowedRowsProps<T>) {
  const [nearness] = useState(() => new Nearness());
  useEffect(() => () => nearness.disconnect(), [nearness]);
  const steady = useRef<SteadyRows>(null);
  const rows = useDrawnRows(items, searched);
  const chunks = rows.places.map((place) => Math.floor(place / chunkSize));
  const starts = [...chunks.keys()].filter((index) => chunks[index] !== chunks[index - 1]);
  return (
    <SteadyRows ref={steady}>
      {starts.map((start, index) => (
        <Chunk
          key={chunks[start]}
          nearness={nearness}
          steady={steady}
          // Rows that come in above the first ones are drawn at once, so that their height is known.
          isNearAtFirst={chunks[start]! <= 0}
          rows={rows}
          start={start}
          end={starts[index + 1] ?? chunks.length}
          rowHeight={rowHeight}
        >
          {children}
        </Chunk>
      ))}
    </SteadyRows>
  );
}

/**
 * What moves under a finger moves by nothing but the finger: while the customer scrolls, the list takes only what goes
 * on below it.
 */
function useDrawnRows<T>(items: readonly T[], searched?: string): DrawnRows<T> {
  const [rows, setRows] = useState(() => drawRows<T>(items, noRows));
  const [found, setFound] = useState(searched);
  const isBehind = rows.items !== items;
  if (found !== searched) {
    setFound(searched);
    setRows(drawRows(items, noRows));
  } else if (isBehind && (isStill() || rows.items.every((item, index) => item === items[index])))
    setRows(drawRows(items, rows));
  useEffect(() => {
    if (isBehind) return whenStill(() => setRows((before) => drawRows(items, before)));
  }, [items, isBehind]);
  return rows;
}

interface ChunkProps<T> extends Pick<WindowedRowsProps<T>, 'rowHeight' | 'children'> {
  nearness: Nearness;
  steady: RefObject<SteadyRows | null>;
  isNearAtFirst: boolean;
  rows: DrawnRows<T>;
  start: number;
  end: number;
}

function Chunk<T>(props: ChunkProps<T>) {
  const { nearness, steady, isNearAtFirst, rows, start, end, rowHeight, children } = props;
  const box = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(isNearAtFirst);
  const seenRowHeight = useRef(rowHeight);
  const show = useCallback(
    (near: boolean) => {
      setNear(near);
      steady.current?.forceUpdate();
    },
    [steady],
  );
  // Rows that come where the customer looks are drawn with the frame in which they come.
  useLayoutEffect(() => {
    if (!isNearAtFirst && isInSight(box.current!)) show(true);
  }, [isNearAtFirst, show]);
  useEffect(() => {
    const element = box.current!;
    return nearness.watch(element, (near) => {
      // Who moves through the list by keys must not lose his place.
      if (!near && element.contains(document.activeElement)) return;
      const count = element.children.length;
      if (!near && count > 0) seenRowHeight.current = element.getBoundingClientRect().height / count;
      startTransition(() => show(near));
    });
  }, [nearness, show]);
  if (!isNear) return <div ref={box} style={{ height: (end - start) * seenRowHeight.current }} />;
  // Contained: what changes in one box is not painted anew in all others.
  return (
    <div ref={box} style={{ contain: 'content' }}>
      {rows.items.slice(start, end).map((item, index) => (
        <div key={rows.places[start + index]}>{children(item, rows.items[start + index - 1])}</div>
      ))}
    </div>
  );
}
