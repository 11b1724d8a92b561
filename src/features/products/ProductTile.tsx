import type { ReactNode } from 'react';
import { translate } from '../../core/translate.ts';
import type { ProductView } from '../../models/products.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { productKinds } from './productKinds.ts';

interface ProductTileProps {
  product: ProductView;
  onPress: () => void;
  children?: ReactNode;
}

/** One product in a list. */
export function ProductTile({ product, onPress, children }: ProductTileProps) {
  const { type, name, amount, currency } = product;
  const { icon, amountLabel } = productKinds[type];
  return (
    <TappableDetailRow
      leading={<AppIconView name={icon} colour="button-1" />}
      title={<AppTextLabel text={name} maxLines={1} />}
      trailing={<RowChevron />}
      onPress={onPress}
    >
      {amountLabel && <AppTextView text={translate(amountLabel)} colour="text-2" />}
      <AmountTextView
        amount={amount}
        currency={currency}
        size={16}
        // The colour of money in would be wrong for a debt or a limit.
        colour={type === 'ACCOUNT' && (amount ?? 0) > 0 ? 'amount-incoming' : 'amount-outgoing'}
      />
      {children}
    </TappableDetailRow>
  );
}
