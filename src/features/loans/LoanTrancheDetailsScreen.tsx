import { translate } from '../../core/translate.ts';
import type { CreditTranche } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';

/** One part of the loan that the bank paid out. */
export function LoanTrancheDetailsScreen({ tranche }: { tranche: CreditTranche }) {
  const { amount, currency, date, fullAmount, number } = tranche;
  return (
    <ScreenFrame title={translate('view_loan_tranche_details_app_bar_label')}>
      <DetailsAmountHeader
        icon={<AppIconView name="coins" colour="button-1" size={50} />}
        title={trancheTitle(tranche)}
        amount={amount}
        currency={currency}
      />
      <DetailsSection title={translate('view_loan_tranche_details_label')}>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_loan_tranche_details_payment_date')}
            value={formatDateText(date)}
          />
          <LabelValueRow
            label={translate('view_loan_tranche_details_payment_number')}
            value={number?.toString()}
            align="end"
          />
        </DetailsPair>
        <LabelValueRow
          label={translate('view_loan_tranche_details_loan_full_amount')}
          value={<AmountTextView amount={fullAmount} currency={currency} />}
        />
      </DetailsSection>
    </ScreenFrame>
  );
}

export const trancheTitle = ({ number }: CreditTranche): string =>
  translate('view_loan_tranches_payment_number', { number: number ?? '---' });
