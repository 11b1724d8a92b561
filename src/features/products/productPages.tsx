import type { ReactElement } from 'react';
import { AccountModel } from '../../models/accounts.ts';
import { Card } from '../../models/cards.ts';
import { Deposit } from '../../models/deposits.ts';
import type { Product } from '../../models/products.ts';
import { AccountDetailsScreen } from '../accounts/AccountDetailsScreen.tsx';
import { AccountPage } from '../accounts/AccountPage.tsx';
import { CardDetailsScreen } from '../cards/CardDetailsScreen.tsx';
import { CardPreviewBody } from '../cards/CardPreviewBody.tsx';
import { DepositDetailsScreen } from '../deposits/DepositDetailsScreen.tsx';
import { DepositPreviewBody } from '../deposits/DepositPreviewBody.tsx';
import { LoanDetailsScreen } from '../loans/LoanDetailsScreen.tsx';
import { LoanPreviewBody } from '../loans/LoanPreviewBody.tsx';

/** What the home screen shows under a product's amount. */
export function ProductPage({ product }: { product: Product }) {
  if (product instanceof AccountModel) return <AccountPage account={product} />;
  if (product instanceof Card) return <CardPreviewBody card={product} />;
  if (product instanceof Deposit) return <DepositPreviewBody deposit={product} />;
  return <LoanPreviewBody loan={product} />;
}

/** All that the bank knows about a product. */
export function detailsScreenOf(product: Product): ReactElement {
  if (product instanceof AccountModel) return <AccountDetailsScreen accountId={product.accountId!} />;
  if (product instanceof Card) return <CardDetailsScreen card={product} />;
  if (product instanceof Deposit) return <DepositDetailsScreen deposit={product} />;
  return <LoanDetailsScreen loan={product} />;
}
