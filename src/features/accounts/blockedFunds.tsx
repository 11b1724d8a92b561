import type { PendingOperationModel } from '../../models/accounts.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';
import type { Colour } from '../../ui/theme/colour.ts';

/** What is shown of an amount that is blocked; the holds of a card have it, too. */
export type BlockedAmount = Pick<
  PendingOperationModel,
  'amount' | 'cardHoldId' | 'currency' | 'dateTransaction' | 'operationType' | 'sellerName' | 'type'
>;

interface BlockLogoProps {
  block: BlockedAmount;
  size?: number;
}

/** Tells what a BLIK payment blocks from what other operations do. */
export function BlockLogo({ block, size = 28 }: BlockLogoProps) {
  if (block.type?.toLowerCase() === 'blokada blik')
    return <Picture path="resources/images/logo_blik.png" width={size * 1.2} height={size * 1.2} />;
  return <AppIconView name="lock" colour="amount-outgoing" size={size} />;
}

export const blockColour = ({ operationType }: BlockedAmount): Colour =>
  operationType?.toLowerCase() === 'uznanie' ? 'amount-incoming' : 'amount-outgoing';
