import type { Recipient } from '../../models/recipients.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { transferLook } from '../transfers/transferKinds.tsx';
import css from './RecipientListItem.module.css';

interface RecipientListItemProps {
  recipient: Recipient;
  onPress: () => void;
}

export function RecipientListItem({ recipient, onPress }: RecipientListItemProps) {
  const { name, orderType, amount, currency } = recipient;
  const { icon, colour } = transferLook(orderType);
  return (
    <AppInkWell className={css.row} onPress={onPress}>
      <span className={css.line}>
        <span className={css.slot}>
          <AppIconView name={icon} colour={colour} />
        </span>
        <span className={css.texts}>
          <AppTextLabel className={css.name} text={name} maxLines={1} />
          {amount ? (
            <AmountTextView amount={amount} currency={currency} />
          ) : (
            <AppTextView text="---" size={14} colour="text-2" />
          )}
        </span>
        <RowChevron />
      </span>
    </AppInkWell>
  );
}
