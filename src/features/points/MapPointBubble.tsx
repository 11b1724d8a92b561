import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { speechBubbleClip } from './speechBubble.ts';
import surface from '../../ui/layout/raised.module.css';
import css from './MapPointBubble.module.css';

interface MapPointBubbleProps {
  label: string;
  /** Where on the map the marker stands. */
  x: number;
  y: number;
  onClose: () => void;
  /** At the lower edge. */
  foot: ReactNode;
  children: ReactNode;
}

const markerHeight = 47;
/** From the edge of the map to the bubble, and from the bubble's corner to its tip. */
const margin = 8;
const corner = 16;
/** So much of the map's lower edge lies behind the lists. */
const covered = 30;

/** Tells of the marker that was tapped. It stays wholly inside the map. */
export function MapPointBubble({ label, x, y, onClose, foot, children }: MapPointBubbleProps) {
  const bubble = useRef<HTMLDivElement>(null);
  const shape = useRef<HTMLDivElement>(null);
  useBackKey(() => {
    onClose();
    return true;
  });

  useLayoutEffect(() => {
    const box = bubble.current!;
    const { offsetWidth: width, offsetHeight: height, offsetParent: map } = box;
    const left = within(x - width / 2, margin, map!.clientWidth - width - margin);
    const above = y - markerHeight - height;
    const isBelow = above < margin && y + height + covered < map!.clientHeight;
    box.toggleAttribute('data-below', isBelow);
    box.style.left = `${left}px`;
    box.style.top = `${isBelow ? y : Math.max(above, margin)}px`;
    shape.current!.style.clipPath = speechBubbleClip(width, height, within(x - left, corner, width - corner));
  }, [x, y]);

  // Whoever goes on by keys finds the buttons next.
  useLayoutEffect(() => bubble.current!.focus({ preventScroll: true }), []);

  return (
    <div ref={bubble} className={css.bubble} role="dialog" aria-label={label} tabIndex={-1}>
      <div ref={shape} className={`${surface.raised} ${css.shape}`} />
      <div className={`${surface.raised} ${css.content}`}>
        {children}
        <div className={css.foot}>{foot}</div>
      </div>
    </div>
  );
}

const within = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));
