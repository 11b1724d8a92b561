/*
 * Shows one statement of a card: its period, its balances, and the number and sum of operations in
 * each direction. The figures come from the statement, while the currency and the name come from
 * the card, so the two must belong together. The actions bar gets the statement, from which the
 * download takes both ids that it needs.
 */
import { translate } from '../../core/translate.ts';
import type { Card, CardStatement } from '../../models/cards.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { textOrDashes } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { cardStatementActions } from './cardActions.tsx';

/**
 * The statement and the card that it was written for.
 */
interface CardStatementDetailsScreenProps {
  /**
   * Passed on from the list as loaded; nothing is fetched again for the display.
   */
  statement: CardStatement;
  /**
   * Supplies the name and the currency, which aren't read from the statement.
   */
  card: Card;
}

/**
 * Amounts and counts go through two small helpers, so that all rows treat missing values alike.
 */
export function CardStatementDetailsScreen({ statement, card }: CardStatementDetailsScreenProps) {
  // Each date is formatted once and used twice: in the subtitle and in the row of its own.
  const from = formatDateText(statement.startDate);
  const to = formatDateText(statement.endDate);
  // The currency is that of the card's product, not `card.currency`, which the card's detail
  // bodies use. A null amount is left to `AmountTextView`.
  const sum = (amount: number | null) => <AmountTextView amount={amount} currency={card.product.currency} />;
  // The optional call turns null into undefined and keeps 0 as "0". A test for truth would lose
  // the zero, which is a real answer in a month without operations.
  const count = (operations: number | null) => operations?.toString();
  // The subtitle is one text made of two dates, so a missing date must be replaced before they are
  // joined; otherwise the word "null" or "undefined" could end up in it. The rows get the bare
  // values instead and deal with a missing one themselves. In each pair the second row is aligned
  // to the end.
  return (
    <ScreenFrame title={translate('view_card_statements_details_app_bar_label')}>
      <DetailsAmountHeader
        icon={<AppIconView name="file-text" colour="button-1" size={50} />}
        title={translate('view_card_statements_details_statement_title')}
        subtitle={`${textOrDashes(from)} / ${textOrDashes(to)}`}
        accountName={card.cardName}
      />
      <ProductActionsBar inDetails list={cardStatementActions} item={statement} />
      <DetailsSection title={translate('view_card_statements_details_label')}>
        <DetailsPair>
          <LabelValueRow label={translate('view_card_statements_details_date_from')} value={from} />
          <LabelValueRow label={translate('view_card_statements_details_date_to')} value={to} align="end" />
        </DetailsPair>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_card_statements_details_balance_open')}
            value={sum(statement.balanceOpen)}
          />
          <LabelValueRow
            label={translate('view_card_statements_details_balance_close')}
            value={sum(statement.balanceClose)}
            align="end"
          />
        </DetailsPair>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_card_statements_details_discretions')}
            value={count(statement.discretions)}
          />
          <LabelValueRow
            label={translate('view_card_statements_details_loads')}
            value={count(statement.loads)}
            align="end"
          />
        </DetailsPair>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_card_statements_details_discretions_amount')}
            value={sum(statement.discretionsAmount)}
          />
          <LabelValueRow
            label={translate('view_card_statements_details_loads_amount')}
            value={sum(statement.loadsAmount)}
            align="end"
          />
        </DetailsPair>
      </DetailsSection>
      <DetailsSection title={translate('view_card_statements_details_for_nrb')}>
        <AccountNumberTile accountName={card.cardName} number={statement.nrb} />
      </DetailsSection>
    </ScreenFrame>
  );
}
