import type { ReactNode } from 'react';
import type { QuickPreviewHistoryItem, QuickPreviewOrder } from '../../../models/quickPreview.ts';
import { AmountTextView } from '../../../ui/amounts/AmountTextView.tsx';
import { formatDateText } from '../../../ui/format/dates.ts';
import { removeLineBreaks } from '../../../ui/format/texts.ts';
import { Icon } from '../../../ui/icons/Icon.tsx';
import { orderStatusColour, orderStatusIcon } from '../../../ui/marks/orderStatus.ts';
import { AppTextLabel } from '../../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../../ui/text/AppTextView.tsx';
import css from './PreviewRows.module.css';

/** As many as there is room for. */
const most = 3;

export function HistoryPreviewPage({ history }: { history: readonly (QuickPreviewHistoryItem | null)[] }) {
  return (
    <Rows items={history}>
      {({ amount, beneficiary, currency, documentDate }) => (
        <Row who={beneficiary} day={documentDate} amount={amount} currency={currency} />
      )}
    </Rows>
  );
}

export function OrdersPreviewPage({ orders }: { orders: readonly (QuickPreviewOrder | null)[] }) {
  return (
    <Rows items={orders}>
      {({ createDate, currency, orderStatusId, recipient, totalAmount }) => (
        <Row
          icon={
            <span style={{ color: `var(--${orderStatusColour(orderStatusId)})` }}>
              <Icon name={orderStatusIcon(orderStatusId)} size={20} />
            </span>
          }
          who={recipient}
          day={createDate}
          amount={totalAmount && -totalAmount}
          currency={currency}
        />
      )}
    </Rows>
  );
}

function Rows<T>({ items, children }: { items: readonly (T | null)[]; children: (item: T) => ReactNode }) {
  const shown = items.filter((item) => item !== null).slice(0, most);
  return (
    <ul className={css.rows}>
      {shown.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they have no ids, and never move
        <li key={index}>{children(item)}</li>
      ))}
    </ul>
  );
}

interface RowProps {
  icon?: ReactNode;
  who: string | null;
  day: string | null;
  amount: number | null;
  currency: string | null;
}

function Row({ icon, who, day, amount, currency }: RowProps) {
  return (
    <div className={css.row}>
      {icon}
      <div className={css.texts}>
        <AppTextLabel text={removeLineBreaks(who, ' ')} size={12} maxLines={1} />
        <AppTextView text={formatDateText(day)} size={10} colour="text-2" />
      </div>
      <AmountTextView
        amount={amount}
        currency={currency}
        colour={(amount ?? 0) > 0 ? 'amount-incoming' : 'amount-outgoing'}
      />
    </div>
  );
}
