import type { IconName } from '../icons/Icon.tsx';
import type { Colour } from '../theme/colour.ts';

type Looks<T> = readonly (readonly [statuses: readonly number[], look: T])[];

const orderIcons: Looks<IconName> = [
  [[4, 5, 10, 14, 15, 19, 20, 21, 29, 101, 102, 103, 108, 200], 'clock'],
  [[6, 28], 'clock-play'],
  [[7, 8], 'circle-check'],
  [[22, 23], 'trash'],
  [[2], 'writing-sign'],
  [[3], 'signature'],
  [[9], 'circle-x'],
  [[11], 'circle-dashed-x'],
  [[12], 'progress-x'],
  [[13], 'clock-cancel'],
  [[16], 'pencil'],
  [[17], 'pencil-minus'],
  [[18], 'pencil-check'],
  [[104], 'cancel'],
];

/** Packages have icons of their own where something is still to be decided. */
const packageIcons: Looks<IconName> = [
  [[24], 'progress-check'],
  [[107], 'packages'],
  [[16, 17, 18], 'package'],
  ...orderIcons,
];

const colours: Looks<Colour> = [
  [[3, 18], 'status-2'],
  [[4, 5, 10, 15, 19, 20, 21, 29, 101, 102, 103, 108, 200], 'status-3'],
  [[6, 7, 8, 28], 'status-4'],
  [[9, 11, 12, 13, 14, 22, 23, 104], 'status-5'],
];

const lookOf = <T>(looks: Looks<T>, status: number | null): T | undefined =>
  looks.find(([statuses]) => status !== null && statuses.includes(status))?.[1];

/** How far an order or a package is, by the number of its status. */
export const orderStatusIcon = (status: number | null): IconName =>
  lookOf(orderIcons, status) ?? 'circle-plus';
export const packageStatusIcon = (status: number | null): IconName =>
  lookOf(packageIcons, status) ?? 'package';
export const orderStatusColour = (status: number | null): Colour => lookOf(colours, status) ?? 'status-1';
