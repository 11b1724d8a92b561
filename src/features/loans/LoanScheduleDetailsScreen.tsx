import { translate } from '../../core/translate.ts';
import type { CreditScheduleItem } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';

/** One instalment: what it consists of, and when it is due. */
export function LoanScheduleDetailsScreen({ instalment }: { instalment: CreditScheduleItem }) {
  const { capital, currency, date, fullAmount, interest } = instalment;
  return (
    <ScreenFrame title={translate('view_loan_schedule_details_app_bar_label')}>
      <DetailsAmountHeader
        icon={<AppIconView name="calendar-due" colour="button-1" size={50} />}
        title="Rata kredytu"
        amount={fullAmount}
        currency={currency}
      />
      <DetailsSection title={translate('view_loan_schedule_details_label')}>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_loan_schedule_details_amount_capital')}
            value={<AmountTextView amount={capital} currency={currency} />}
          />
          <LabelValueRow
            label={translate('view_loan_schedule_details_amount_interest')}
            value={<AmountTextView amount={interest} currency={currency} />}
            align="end"
          />
        </DetailsPair>
        <LabelValueRow
          label={translate('view_loan_schedule_details_payment_date')}
          value={formatDateText(date)}
        />
      </DetailsSection>
    </ScreenFrame>
  );
}
