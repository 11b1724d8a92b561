import { nested } from '../registry/kinds.ts';
import { record } from '../registry/record.ts';
import type { AccountModel } from './accounts.ts';
import { type Card, CardListResponse } from './cards.ts';
import { type Deposit, DepositsListResponse } from './deposits.ts';
import { type Credit, CreditListResponse } from './loans.ts';

export type Product = AccountModel | Card | Deposit | Credit;

/** A product as lists and tiles of all kinds of products show it. */
export interface ProductView {
  type: ProductType;
  id: number | null;
  name: string | null;
  amount: number | null;
  currency: string | null;
}

export type ProductType = 'ACCOUNT' | 'CARD' | 'DEPOSIT' | 'LOAN';

/** The products beside the accounts, in one answer; kinds that were not asked for are missing. */
export class ProductListsResponse extends record('models_resource.ResourcesModel', {
  cards: nested(() => CardListResponse),
  deposits: nested(() => DepositsListResponse),
  credits: nested(() => CreditListResponse),
}) {}
