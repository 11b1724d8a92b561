import { nested } from '../registry/kinds';
import { record } from '../registry/record';
import type { AccountModel } from './accounts';
import { type Card, CardListResponse } from './cards';
import { type Deposit, DepositsListResponse } from './deposits';
import { type Credit, CreditListResponse } from './loans';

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
