import { type RefObject, useLayoutEffect } from 'react';

/** Lets a box for several lines grow with its text in web views that do not know `field-sizing`. */
export function useGrowingBox(input: RefObject<HTMLElement | null>, text: string): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the text in the box decides
  useLayoutEffect(() => {
    const box = input.current;
    if (!(box instanceof HTMLTextAreaElement) || CSS.supports('field-sizing', 'content')) return;
    box.style.height = 'auto';
    const border = box.offsetHeight - box.clientHeight;
    box.style.height = `${box.scrollHeight + border}px`;
  }, [text]);
}
