import { type ReactNode, startTransition, useEffect, useRef, useState } from 'react';
import { Nearness } from './nearness.ts';

/** As many as a page of the bank's answers. Small enough to be drawn between two frames. */
const chunkSize = 10;

interface WindowedRowsProps {
  count: number;
  /** About how high a row is; right after it was seen once. */
  rowHeight: number;
  children: (index: number) => ReactNode;
}

/** Draws only the rows near the screen; empty boxes of their height stand for the others. */
export function WindowedRows({ count, rowHeight, children }: WindowedRowsProps) {
  const [nearness] = useState(() => new Nearness());
  useEffect(() => () => nearness.disconnect(), [nearness]);
  const starts = Array.from({ length: Math.ceil(count / chunkSize) }, (_, chunk) => chunk * chunkSize);
  return (
    <div>
      {starts.map((start) => (
        <Chunk
          key={start}
          nearness={nearness}
          isNearAtFirst={start === 0}
          start={start}
          end={Math.min(start + chunkSize, count)}
          rowHeight={rowHeight}
        >
          {children}
        </Chunk>
      ))}
    </div>
  );
}

interface ChunkProps extends Pick<WindowedRowsProps, 'rowHeight' | 'children'> {
  nearness: Nearness;
  isNearAtFirst: boolean;
  start: number;
  end: number;
}

function Chunk({ nearness, isNearAtFirst, start, end, rowHeight, children }: ChunkProps) {
  const box = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(isNearAtFirst);
  const seenHeight = useRef<number | null>(null);
  useEffect(() => {
    const element = box.current!;
    return nearness.watch(element, (near) => {
      // Who moves through the list by keys must not lose his place.
      if (!near && element.contains(document.activeElement)) return;
      if (!near) seenHeight.current = element.offsetHeight;
      startTransition(() => setNear(near));
    });
  }, [nearness]);
  if (!isNear) return <div ref={box} style={{ height: seenHeight.current ?? (end - start) * rowHeight }} />;
  // Contained: what changes in one box is not painted anew in all others.
  return (
    <div ref={box} style={{ contain: 'content' }}>
      {Array.from({ length: end - start }, (_, row) => children(start + row))}
    </div>
  );
}
