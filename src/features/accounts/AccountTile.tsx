import type { AccountModel } from '../../models/accounts.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { ProductTile } from '../products/ProductTile.tsx';

interface AccountTileProps {
  account: AccountModel;
  onPress: () => void;
}

/** One account in a list, with the VAT account that belongs to it. */
export function AccountTile({ account, onPress }: AccountTileProps) {
  const { currency, vatAccountBalance, vatAccountId } = account;
  return (
    <ProductTile product={account.product} onPress={onPress}>
      {(vatAccountId ?? 0) > 0 && (
        <span>
          <AppTextView text="Rachunek VAT" colour="text-2" />
          <AmountTextView amount={vatAccountBalance} currency={currency} />
        </span>
      )}
    </ProductTile>
  );
}
