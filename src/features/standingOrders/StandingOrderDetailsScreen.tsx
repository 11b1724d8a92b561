/*
 * Lays out a single standing order: an amount header, the actions open to it, its schedule and the
 * two accounts involved. The order comes in as a prop and is only read; the one thing looked up
 * besides is the name of the charged account, in the account bloc. Schedule turns coded fields
 * into words with the helpers of scheduleTexts, and Row translates the labels that are given as
 * keys.
 */
import { type TranslateKeys, translate } from '../../core/translate.ts';
import type { StandingOrder } from '../../models/standingOrders.ts';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { removeLineBreaks } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { orderStatusColour, orderStatusIcon } from '../../ui/marks/orderStatus.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import {
  dayOffRuleText,
  lastRealizationText,
  realizationTimeText,
  repeatEveryText,
  repeatFrequencyText,
} from './scheduleTexts.ts';
import { standingOrderActions } from './standingOrderActions.tsx';

interface StandingOrderProps {
  order: StandingOrder;
}

/** One standing order: when the bank pays, from where and to whom. */
export function StandingOrderDetailsScreen({ order }: StandingOrderProps) {
  const { orderStatusId: status, recipientName, accountCharged } = order;
  // Without an account number the lookup is skipped and accountName keeps the empty value of
  // accountCharged itself. The result is used twice, in the header and in the "from" tile, so both
  // show the same name.
  const accountName = accountCharged && accountBloc().accountName({ nrb: accountCharged });
  return (
    <ScreenFrame title={translate('view_payment_standing_details_app_bar_label')}>
      <DetailsAmountHeader
        title={recipientName}
        subtitle={removeLineBreaks(order.title)}
        icon={<AppIconView name={orderStatusIcon(status)} colour={orderStatusColour(status)} size={50} />}
        amount={order.amount}
        currency={order.currency}
        accountName={accountName}
      />
      <ProductActionsBar inDetails list={standingOrderActions} item={order} />
      <Schedule order={order} />
      <DetailsSection title={translate('widget_operation_details_account_from')}>
        <AccountNumberTile owner={order.accountOwner} accountName={accountName} number={accountCharged} />
      </DetailsSection>
      <DetailsSection title={translate('widget_operation_details_account_to')}>
        <AccountNumberTile
          owner={recipientName}
          address={removeLineBreaks(order.recipientAddress)}
          number={order.recipientNrb}
        />
      </DetailsSection>
    </ScreenFrame>
  );
}

function Schedule({ order }: StandingOrderProps) {
  const { repeatType, firstDay } = order;
  // The day row appears only for repeatType 'M', so a daily order or one with an unknown code has
  // none. The date of the next payment goes to LabelValueRow directly, because its label is ready
  // text and Row takes translation keys only.
  return (
    <DetailsSection title={translate('view_payment_standing_details')}>
      <DetailsPair>
        <LabelValueRow label="Data następnej realizacji" value={formatDateText(order.realizationDate)} />
        <Row label="view_payment_standing_repeat" value={repeatEveryText(order)} align="end" />
      </DetailsPair>
      <Row label="view_payment_standing_repeat_frequency" value={repeatFrequencyText(repeatType)} />
      <Row
        label="view_payment_standing_realization_time"
        value={realizationTimeText(order.realizationType)}
      />
      {repeatType === 'M' && (
        <Row label="view_payment_standing_realization_day" value={firstDay && String(firstDay)} />
      )}
      <Row
        label="view_payment_standing_realization_time_when_day_off"
        value={dayOffRuleText(order.workingDay)}
      />
      <DetailsPair>
        <Row
          label="view_payment_standing_first_realization_date"
          value={formatDateText(order.dateFirstRealization)}
        />
        <Row
          label="view_payment_standing_last_realization_date"
          value={lastRealizationText(order)}
          align="end"
        />
      </DetailsPair>
    </DetailsSection>
  );
}

interface RowProps {
  label: TranslateKeys;
  /**
   * The 0 is allowed for the sake of firstDay && String(firstDay): day 10 becomes "10", but null
   * or 0 stops at the && and is passed on as it is.
   */
  value: string | 0 | null;
  align?: 'end';
}

/**
 * The label is taken out of the props before the rest are spread, so the spread cannot put the raw
 * key back over the translated text.
 */
const Row = ({ label, ...rest }: RowProps) => <LabelValueRow label={translate(label)} {...rest} />;
