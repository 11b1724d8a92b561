import type { ReactNode } from 'react';
import { inMilliseconds } from '../../models/authorization.ts';
import type { PayloadItem } from '../../models/payload.ts';
import { formatIban, formatNrbAccountNumber } from '../../ui/format/accountNumbers.ts';
import { formatDate, formatDateText } from '../../ui/format/dates.ts';
import { FailSafe } from '../../ui/states/FailSafe.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { fittingNumberSize } from '../../ui/text/fit.ts';
import { BrowserValue, SystemValue } from './AgentValue.tsx';
import { FetchedImage } from './FetchedImage.tsx';
import { LinkValue, MailValue, PlaceValue } from './LinkValue.tsx';
import { WebContentView } from './WebContentView.tsx';
import css from './DetailItemList.module.css';

interface DetailItemListProps {
  items: readonly (PayloadItem | null)[] | null | undefined;
}

/** What the bank tells about an operation or a login, each fact in its own way. */
export function DetailItemList({ items }: DetailItemListProps) {
  return (
    <dl className={css.list}>
      {items?.map(
        (item, index) =>
          item && (
            // biome-ignore lint/suspicious/noArrayIndexKey: the order is the bank's, and stays.
            <FailSafe key={index} what="a detail">
              <DetailItem item={item} />
            </FailSafe>
          ),
      )}
    </dl>
  );
}

function DetailItem({ item }: { item: PayloadItem }) {
  return (
    <div>
      <AppTextLabel as="dt" text={item.title} align="center" />
      <dd className={css.value}>{item.value ? valueView(item, item.value) : <Words text={null} />}</dd>
    </div>
  );
}

function valueView({ knownFormat, title }: PayloadItem, value: string): ReactNode {
  switch (knownFormat) {
    case 'ACCOUNT':
      return <AccountNumber number={value} />;
    case 'DATE':
      return <Words text={formatMoment(value)} />;
    case 'BROWSER':
      return <BrowserValue value={value} />;
    case 'OS':
      return <SystemValue value={value} />;
    case 'MAIL':
      return <MailValue value={value} />;
    case 'URL':
      return <LinkValue value={value} />;
    case 'GEO':
      return <PlaceValue value={value} />;
    case 'IMAGE_URL':
      return (
        <div className={css.fetched}>
          <FetchedImage address={value} label={title ?? ''} />
        </div>
      );
    case 'HTML_URL':
      return (
        <div className={css.fetched}>
          <WebContentView address={value} />
        </div>
      );
    default:
      return <Words text={value} />;
  }
}

const Words = ({ text }: { text: string | null }) => <AppTextView text={text} size={14} align="center" />;

/** On one line, however narrow the screen: a broken number is hard to compare. */
function AccountNumber({ number }: { number: string }) {
  const text = /^\d+$/.test(number) ? formatNrbAccountNumber(number) : formatIban(number);
  return (
    <span className={css.account} style={{ fontSize: fittingNumberSize(14, text) }}>
      {text}
    </span>
  );
}

/** The bank counts seconds or milliseconds; what is no number may be a date in words. */
function formatMoment(value: string): string {
  const date = new Date(/^\d+$/.test(value) ? inMilliseconds(Number(value))! : Number.NaN);
  return Number.isNaN(date.getTime()) ? formatDateText(value, 'short') : formatDate(date, 'short');
}
