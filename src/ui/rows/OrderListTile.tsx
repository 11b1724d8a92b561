import { parseDate } from '../format/dates.ts';
import { capitalizeFirstLetter, formatTitleLines } from '../format/texts.ts';
import type { IconName } from '../icons/Icon.tsx';
import { AppIconView } from '../marks/AppIconView.tsx';
import { NewBadgeChip } from '../marks/NewBadgeChip.tsx';
import { orderStatusColour } from '../marks/orderStatus.ts';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import { MoneyRow } from './MoneyRow.tsx';
import css from './OrderListTile.module.css';

interface OrderListTileProps {
  icon: IconName;
  title: string | null;
  subtitle?: string | null;
  /** Why it cannot be carried out. */
  reason?: string | null;
  statusId: number | null;
  /** The status in the bank's words. */
  status: string | null;
  creationDate: string | null;
  amount: number | null;
  currency: string | null;
  onPress: () => void;
}

/** An order, a package or a top-up in a list: whom it is for, how far it is, how much. */
export function OrderListTile(props: OrderListTileProps) {
  const { icon, title, subtitle, reason, statusId, status, creationDate, amount, currency, onPress } = props;
  return (
    <MoneyRow
      icon={<AppIconView name={icon} colour={orderStatusColour(statusId)} />}
      note={
        <AppTextView
          className={css.status}
          text={capitalizeFirstLetter(status)}
          colour="text-2"
          maxLines={2}
        />
      }
      amount={amount}
      currency={currency}
      onPress={onPress}
    >
      <span className={css.title}>
        <span className={css.names}>
          <AppTextLabel text={formatTitleLines(title)} size={12} maxLines={2} />
          {subtitle && <AppTextView text={formatTitleLines(subtitle)} colour="text-2" maxLines={2} />}
        </span>
        {isNewOrder(statusId, creationDate) && <NewBadgeChip aria-hidden />}
      </span>
      {reason && <AppTextView className={css.reason} text={reason} weight={500} colour="text-error" />}
    </MoneyRow>
  );
}

const dayLength = 24 * 60 * 60_000;

/** Nobody has decided on it yet, and it is less than a day old. */
export function isNewOrder(statusId: number | null, creationDate: string | null, now = Date.now()): boolean {
  const age = now - (parseDate(creationDate ?? '')?.getTime() ?? Number.NaN);
  return statusId === 1 && age >= 0 && age < dayLength;
}
