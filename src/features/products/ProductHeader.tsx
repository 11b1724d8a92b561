import { translate } from '../../core/translate.ts';
import type { ProductView } from '../../models/products.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { productKinds } from './productKinds.ts';
import css from './ProductHeader.module.css';

/** What a product is called, with the icon of its kind. */
export function ProductName({ product: { type, name } }: { product: ProductView }) {
  return (
    <div className={css.name}>
      <Icon name={productKinds[type].icon} size={14} />
      <AppTextLabel as="h2" text={name} weight={400} colour="navigation-inactive" maxLines={1} />
    </div>
  );
}

interface ProductAmountRowProps {
  product: ProductView;
  /** Shows all that the bank knows about the product. */
  onOpenDetails: () => void;
}

/** What the product comes to, over the way to its details; a tap on either leads there. */
export function ProductAmountRow({ product, onOpenDetails }: ProductAmountRowProps) {
  const { type, amount, currency } = product;
  const { amountLabel, detailsLabel } = productKinds[type];
  return (
    <div className={css.sum}>
      <AmountTextView amount={amount} currency={currency} size={32} fit="center" />
      {amountLabel && (
        <AppTextView className={css.label} text={translate(amountLabel)} size={12} colour="text-2" />
      )}
      <AppTextButton className={css.details} label={translate(detailsLabel)} onPress={onOpenDetails} />
    </div>
  );
}

/** Opens the preview of a product. */
export function ProductHeader(row: ProductAmountRowProps) {
  return (
    <div className={css.header}>
      <ProductName product={row.product} />
      <ProductAmountRow {...row} />
    </div>
  );
}
