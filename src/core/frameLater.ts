import { useEffect, useState } from 'react';

/**
 * Follows `value` once the frame has been drawn that shows what else a tap has changed. What takes a slow phone long
 * to draw hangs on this, so that the customer sees at once that he was heard.
 */
export function useFrameLater<T>(value: T, initial = value): T {
  const [later, setLater] = useState(initial);
  useEffect(() => afterFrame(() => setLater(value)), [value]);
  return later;
}

/** Answers what calls it off. */
export function afterFrame(run: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(run);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}
