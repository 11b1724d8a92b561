import type { ReactElement } from 'react';
import { appLogger } from '../../core/log.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { AccountModel } from '../../models/accounts.ts';
import { Card } from '../../models/cards.ts';
import { Deposit } from '../../models/deposits.ts';
import type { Product } from '../../models/products.ts';
import { AccountPreviewPanel } from '../accounts/AccountPreviewPanel.tsx';
import { CardPreviewBody } from '../cards/CardPreviewBody.tsx';
import { DepositPreviewBody } from '../deposits/DepositPreviewBody.tsx';
import { LoanPreviewBody } from '../loans/LoanPreviewBody.tsx';

/** What the home screen shows under a product's amount: all that the preview of the product holds. */
export function ProductPage({ product }: { product: Product }) {
  if (product instanceof AccountModel) return <AccountPreviewPanel account={product} isOnHome />;
  if (product instanceof Card) return <CardPreviewBody card={product} />;
  if (product instanceof Deposit) return <DepositPreviewBody deposit={product} />;
  return <LoanPreviewBody loan={product} />;
}

/** Shows what can be done with a product, and what happened with it. */
export const openProductPreview = (product: Product): Promise<void> => open(product, previewOf);

/** Shows all that the bank knows about a product. */
export const openProductDetails = (product: Product): Promise<void> => open(product, detailsOf);

async function open(product: Product, screenOf: (product: Product) => Promise<ReactElement>): Promise<void> {
  try {
    void pushScreen(await screenOf(product));
  } catch (error) {
    appLogger().severe('Error while navigating to product details:', error);
  }
}

async function previewOf(product: Product): Promise<ReactElement> {
  if (product instanceof AccountModel) {
    const { AccountPreviewScreen } = await import('../accounts/AccountPreviewScreen.tsx');
    return <AccountPreviewScreen accountId={product.accountId!} />;
  }
  if (product instanceof Card) {
    const { CardPreviewScreen } = await import('../cards/CardPreviewScreen.tsx');
    return <CardPreviewScreen card={product} />;
  }
  if (product instanceof Deposit) {
    const { DepositPreviewScreen } = await import('../deposits/DepositPreviewScreen.tsx');
    return <DepositPreviewScreen deposit={product} />;
  }
  const { LoanPreviewScreen } = await import('../loans/LoanPreviewScreen.tsx');
  return <LoanPreviewScreen loan={product} />;
}

async function detailsOf(product: Product): Promise<ReactElement> {
  if (product instanceof AccountModel) {
    const { AccountDetailsScreen } = await import('../accounts/AccountDetailsScreen.tsx');
    return <AccountDetailsScreen accountId={product.accountId!} />;
  }
  if (product instanceof Card) {
    const { CardDetailsScreen } = await import('../cards/CardDetailsScreen.tsx');
    return <CardDetailsScreen card={product} />;
  }
  if (product instanceof Deposit) {
    const { DepositDetailsScreen } = await import('../deposits/DepositDetailsScreen.tsx');
    return <DepositDetailsScreen deposit={product} />;
  }
  const { LoanDetailsScreen } = await import('../loans/LoanDetailsScreen.tsx');
  return <LoanDetailsScreen loan={product} />;
}
