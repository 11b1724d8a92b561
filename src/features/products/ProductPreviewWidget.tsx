import { Fragment } from 'react';
import type { Product } from '../../models/products.ts';
import { WhenSeen } from '../../ui/carousel/WhenSeen.tsx';
import { ProductCarousel } from './ProductCarousel.tsx';
import { ProductAmountRow, ProductName } from './ProductHeader.tsx';
import { ProductSwitchBox } from './ProductSwitchBox.tsx';
import { openProductDetails, ProductPage } from './productPages.tsx';
import css from './ProductPreviewWidget.module.css';

interface ProductPreviewWidgetProps {
  products: readonly Product[];
  /** Whether the customer may still be asked how he wants to see them. */
  offersCategories: boolean;
}

/** So many products are easier to find by category. */
const many = 5;

/** One page for each product, side by side. */
export function ProductPreviewWidget({ products, offersCategories }: ProductPreviewWidgetProps) {
  return (
    <ProductCarousel label="Produkty" noun="produkt" names={products.map(({ product }) => product.name)}>
      {products.map((product) => {
        const { type, id } = product.product;
        return (
          <Fragment key={`${type} ${id}`}>
            <div className={css.name}>
              <ProductName product={product.product} />
            </div>
            <div className={css.sum}>
              <ProductAmountRow
                product={product.product}
                onOpenDetails={() => void openProductDetails(product)}
              />
            </div>
            <WhenSeen>
              {offersCategories && products.length >= many && <ProductSwitchBox />}
              <ProductPage product={product} />
            </WhenSeen>
          </Fragment>
        );
      })}
    </ProductCarousel>
  );
}
