import { type IconName, paths } from './paths.ts';

export type { IconName };

/** Line widths as seen on the screen, so that icons of every size look drawn with one pen. */
const pen = [
  [14, 1.4],
  [16, 1.75],
  [30, 1.75],
  [40, 2.25],
  [50, 2.5],
] as const;

export function lineWidthFor(size: number): number {
  let [lowerSize, lower]: readonly [number, number] = pen[0];
  for (const [upperSize, upper] of pen) {
    if (size <= upperSize) {
      if (upperSize === lowerSize) return upper;
      return lower + ((size - lowerSize) / (upperSize - lowerSize)) * (upper - lower);
    }
    [lowerSize, lower] = [upperSize, upper];
  }
  return lower;
}

/** Chevrons fill half of the drawing's square; this frame makes them as large as the size says. */
const chevronBox = '4.8 4.8 14.4 14.4';

interface IconProps {
  name: IconName;
  size?: number;
  /** As seen on the screen, in pixels. */
  strokeWidth?: number;
  viewBox?: string;
  className?: string;
}

/** Decoration only: the control or text around it carries the meaning. Takes the text's colour. */
export function Icon({ name, size = 24, strokeWidth, viewBox, className }: IconProps) {
  const box = viewBox ?? (name.startsWith('chevron-') ? chevronBox : '0 0 24 24');
  const scale = size / Number(box.split(' ')[2]);
  return (
    <svg
      aria-hidden="true"
      className={className}
      width={size}
      height={size}
      viewBox={box}
      fill="none"
      stroke="currentColor"
      strokeWidth={(strokeWidth ?? lineWidthFor(24 * scale)) / scale}
      strokeLinecap="round"
      strokeLinejoin="round"
      style={{ flexShrink: 0 }}
    >
      <path d={paths[name]} />
    </svg>
  );
}
