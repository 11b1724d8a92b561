import { translate } from '../../core/translate.ts';
import type { Deposit } from '../../models/deposits.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DetailsPair } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { depositPercentLeft } from '../../ui/format/numbers.ts';
import { CardContainer } from '../../ui/layout/CardContainer.tsx';
import { PercentageBarView } from '../../ui/marks/PercentageBarView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { depositActions } from './depositActions.tsx';
import css from './DepositPreviewBody.module.css';

/** What can be done with a deposit, and how far its term is; also on the home screen. */
export function DepositPreviewBody({ deposit }: { deposit: Deposit }) {
  return (
    <>
      <ProductActionsBar list={depositActions} item={deposit} />
      <DepositTermCard deposit={deposit} />
    </>
  );
}

function DepositTermCard({ deposit }: { deposit: Deposit }) {
  const { creationDate, currency, daysLeft, endDate, expectedInterest, period, periodType } = deposit;
  return (
    <CardContainer className={css.card}>
      <div className={css.term}>
        {daysLeft !== null && (
          <PercentageBarView
            percent={depositPercentLeft(daysLeft, period, periodType)}
            label="Okres lokaty"
          />
        )}
        <DetailsPair>
          <LabelValueRow label={translate('view_deposit_startDate')} value={formatDateText(creationDate)} />
          <LabelValueRow
            label={translate('view_deposit_endDate')}
            value={formatDateText(endDate)}
            align="end"
          />
        </DetailsPair>
      </div>
      <div className={css.interest}>
        <AppTextLabel
          text={translate('view_deposit_expectedInterest')}
          size={16}
          weight={400}
          colour="text-on-colour"
        />
        <AmountTextView
          amount={expectedInterest}
          currency={currency}
          size={16}
          weight={600}
          colour="text-on-colour"
        />
      </div>
    </CardContainer>
  );
}
