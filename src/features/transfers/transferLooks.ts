import type { IconName } from '../../ui/icons/glyphs.ts';
import type { Colour } from '../../ui/theme/colour.ts';

export interface TransferLook {
  readonly icon: IconName;
  readonly colour: Colour;
}

/** By the bank's number for the kind of an order or of a saved recipient. */
const looks: Readonly<Record<number, TransferLook>> = {
  1: { icon: 'cash-move', colour: 'button-1' },
  3: { icon: 'receipt-tax', colour: 'chart-9' },
  4: { icon: 'world-share', colour: 'chart-10' },
  5: { icon: 'replace', colour: 'chart-12' },
  25: { icon: 'device-mobile-plus', colour: 'chart-7' },
};

/** How a kind of transfer is told from the others wherever it shows. */
export const transferLook = (orderType: number | null): TransferLook =>
  looks[orderType ?? 0] ?? { icon: 'user-share', colour: 'button-1' };
