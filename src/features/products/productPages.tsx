import type { ReactElement } from 'react';
import { AccountModel } from '../../models/accounts.ts';
import type { Product } from '../../models/products.ts';
import { AccountDetailsScreen } from '../accounts/AccountDetailsScreen.tsx';
import { AccountPage } from '../accounts/AccountPage.tsx';
import { ProductFacts } from './ProductFacts.tsx';

/** What the home screen shows under a product's amount. */
export function ProductPage({ product }: { product: Product }) {
  return product instanceof AccountModel ? (
    <AccountPage account={product} />
  ) : (
    <ProductFacts product={product} />
  );
}

/** All that the bank knows about a product; nothing for kinds that have no such screen. */
export function detailsScreenOf(product: Product): ReactElement | null {
  if (product instanceof AccountModel) return <AccountDetailsScreen accountId={product.accountId!} />;
  return null;
}
