import { formatAccountNumberForDisplay } from '../format/accountNumbers.ts';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import { fittingNumberSize } from '../text/fit.ts';
import css from './AccountNumberTile.module.css';

interface AccountNumberTileProps {
  owner?: string | null;
  /** The customer's own name of his account. */
  accountName?: string | null;
  address?: string | null;
  /** As the record holds it. */
  number?: string | null;
  bank?: string | null;
}

/** Whose account it is, its number and its bank. What is missing takes no room. */
export function AccountNumberTile({ owner, accountName, address, number, bank }: AccountNumberTileProps) {
  const digits = formatAccountNumberForDisplay(number);
  return (
    <div className={css.tile}>
      {owner && <AppTextLabel text={owner} />}
      {accountName && <AppTextView text={accountName} size={14} />}
      {address && <AppTextView text={address} size={14} />}
      {digits && (
        <span className={css.number} style={{ fontSize: fittingNumberSize(14, digits) }}>
          {digits}
        </span>
      )}
      {bank && <AppTextView text={bank} colour="text-2" />}
    </div>
  );
}
