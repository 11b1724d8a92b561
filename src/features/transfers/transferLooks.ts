import type { IconName } from '../../ui/icons/glyphs.ts';
import type { Colour } from '../../ui/theme/colour.ts';

interface TransferLook {
  readonly icon: IconName;
  readonly colour: Colour;
}

/** How the kinds of transfers are told from each other, wherever they show. */
export const transferLooks = {
  domestic: { icon: 'cash-move', colour: 'button-1' },
  tax: { icon: 'receipt-tax', colour: 'chart-9' },
  foreign: { icon: 'world-share', colour: 'chart-10' },
  own: { icon: 'replace', colour: 'chart-12' },
  phone: { icon: 'device-mobile-plus', colour: 'chart-7' },
} as const satisfies Record<string, TransferLook>;

const { domestic, tax, foreign, own, phone } = transferLooks;
const byOrderType: Readonly<Record<number, TransferLook>> = {
  1: domestic,
  3: tax,
  4: foreign,
  5: own,
  25: phone,
};

/** By the bank's number for the kind of an order or of a saved recipient. */
export const transferLook = (orderType: number | null): TransferLook =>
  byOrderType[orderType ?? 0] ?? { icon: 'user-share', colour: 'button-1' };
