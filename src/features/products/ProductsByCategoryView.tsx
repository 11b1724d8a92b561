import { type ComponentType, Fragment, type ReactNode } from 'react';
import { translate } from '../../core/translate.ts';
import type { ProductType } from '../../models/products.ts';
import { WhenSeen } from '../../ui/carousel/WhenSeen.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { ProductCarousel } from './ProductCarousel.tsx';
import { AccountListPane, CreditCardListPane, DepositListPane, LoanListPane } from './panes.tsx';
import { productKinds } from './productKinds.ts';
import css from './ProductsByCategoryView.module.css';

const panes: Record<ProductType, ComponentType> = {
  ACCOUNT: AccountListPane,
  CARD: CreditCardListPane,
  DEPOSIT: DepositListPane,
  LOAN: LoanListPane,
};

interface ProductsByCategoryViewProps {
  kinds: readonly ProductType[];
  /** Stands at the top of each page. */
  top?: ReactNode;
}

/** One page for each kind of product, side by side. */
export function ProductsByCategoryView({ kinds, top }: ProductsByCategoryViewProps) {
  return (
    <ProductCarousel
      label="Rodzaje produktów"
      noun="rodzaj produktów"
      names={kinds.map((kind) => translate(productKinds[kind].label))}
    >
      {kinds.map((kind) => {
        const Pane = panes[kind];
        return (
          <Fragment key={kind}>
            {top && <WhenSeen>{top}</WhenSeen>}
            <div className={css.header}>
              <AppIconView name={productKinds[kind].icon} colour="button-1" size={50} />
              <AppTextLabel
                as="h2"
                text={translate(productKinds[kind].label)}
                size={22}
                align="center"
                maxLines={4}
              />
            </div>
            <WhenSeen>
              <Pane />
            </WhenSeen>
          </Fragment>
        );
      })}
    </ProductCarousel>
  );
}
