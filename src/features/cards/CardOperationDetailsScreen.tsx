/*
 * Shows everything about one operation that the history list has already loaded. The header
 * carries the amount, its colour by sign and the name of the account; the section below has the
 * type, the dates and the balance, and the parties come last. Both the latest operations and the
 * full history open this screen with their own item, so no request is made here for the operation.
 */
import { translate } from '../../core/translate.ts';
import type { CardHistoryItem } from '../../models/cards.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { TransactionTypeView } from '../../ui/details/TransactionTypeView.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { formatTitleLines } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { accountBloc } from '../accounts/accountBloc.ts';
import { OperationIcon } from '../history/OperationIcon.tsx';
import { OperationParties } from '../history/OperationParties.tsx';

/** One booked operation of a card, in full. */
export function CardOperationDetailsScreen({ operation }: { operation: CardHistoryItem }) {
  // `accountId` is used just to look up the account's name, as the operation itself carries no
  // name that is used here.
  const { accountId, amount, balance, currency, senderReceiver, title } = operation;
  // The colour depends on the sign: 25 is incoming, while -25, 0 and a missing amount, which
  // counts as 0, are outgoing. The rows show two different dates: "Data operacji" has
  // `currencyDate`, and the translated label below it has `documentDate`. The balance is shown in
  // the operation's currency.
  return (
    <ScreenFrame title={translate('view_card_history_details_app_bar_title')}>
      <DetailsAmountHeader
        icon={<OperationIcon operation={operation} size={50} />}
        title={formatTitleLines(title)}
        subtitle={senderReceiver}
        amount={amount}
        currency={currency}
        colour={(amount ?? 0) > 0 ? 'amount-incoming' : 'amount-outgoing'}
        accountName={accountBloc().accountName({ accountId })}
      />
      <DetailsSection title={translate('widget_operation_details_transaction_label')}>
        <TransactionTypeView operationType={operation.operationType} transferType={operation.transferType} />
        <LabelValueRow label="Opis" value={operation.content} />
        <LabelValueRow label="Data operacji" value={formatDateText(operation.currencyDate)} />
        <LabelValueRow
          label={translate('view_history_details_date')}
          value={formatDateText(operation.documentDate)}
        />
        <LabelValueRow
          label={translate('view_card_history_details_balance_after_operation')}
          value={<AmountTextView amount={balance} currency={currency} />}
        />
      </DetailsSection>
      <OperationParties operation={operation} />
    </ScreenFrame>
  );
}
