import { type TranslateKeys, translate } from '../../core/translate.ts';
import type { Deposit } from '../../models/deposits.ts';
import { AccountNumberCopyRow } from '../../ui/details/AccountNumberCopyRow.tsx';
import { CopyableRow } from '../../ui/details/CopyableRow.tsx';
import { DetailsBlock, DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatNrbAccountNumber } from '../../ui/format/accountNumbers.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { formatRateText } from '../../ui/format/numbers.ts';
import { capitalizeFirstLetter, textOrDashes } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { DepositAmountSummary } from './DepositAmountSummary.tsx';
import { depositActions } from './depositActions.tsx';

const dispositions: Readonly<Record<string, TranslateKeys>> = {
  TT: 'view_deposit_capital_disposition_tt',
  NT: 'view_deposit_capital_disposition_nt',
  NN: 'view_deposit_capital_disposition_nn',
};

/** All that the bank tells about a deposit. */
export function DepositDetailsScreen({ deposit }: { deposit: Deposit }) {
  return (
    <ScreenFrame title={translate('view_deposit_details_app_bar_label')}>
      <DetailsBlock>
        <AccountNumberCopyRow
          name={deposit.depositName}
          number={deposit.nrb}
          copyLabel={translate('link_copy_deposit_number')}
        />
      </DetailsBlock>
      <DepositAmountSummary deposit={deposit} />
      <ProductActionsBar inDetails list={depositActions} item={deposit} />
      <DepositData deposit={deposit} />
    </ScreenFrame>
  );
}

function DepositData({ deposit }: { deposit: Deposit }) {
  const disposition = dispositions[deposit.capitalDisposition ?? ''];
  const accounts = [
    ['Numer rachunku do zwrotu środków', deposit.nrbCapital],
    [translate('view_deposit_account_interest_number'), deposit.nrbInterest],
    ['Rachunek obciążany', deposit.nrbCreate],
  ] as const;
  return (
    <DetailsSection title={translate('view_deposit_data_label')}>
      <DetailsPair>
        <LabelValueRow
          label={translate('view_deposit_startDate')}
          value={formatDateText(deposit.creationDate)}
        />
        <LabelValueRow
          label={translate('view_deposit_endDate')}
          value={formatDateText(deposit.endDate)}
          align="end"
        />
      </DetailsPair>
      <DetailsPair>
        <LabelValueRow
          label={translate('view_deposit_interest_type')}
          value={capitalizeFirstLetter(deposit.variableInterestDescription)}
        />
        <LabelValueRow
          label={translate('view_deposit_rate')}
          value={`${textOrDashes(formatRateText(deposit.rate))}%`}
          align="end"
        />
      </DetailsPair>
      <DetailsPair>
        <LabelValueRow label={translate('view_deposit_period')} value={deposit.period} />
        <LabelValueRow label="Status" value={capitalizeFirstLetter(deposit.status)} align="end" />
      </DetailsPair>
      <LabelValueRow label="Przyjazna nazwa" value={deposit.friendlyNameClient} />
      <LabelValueRow
        label="Sposób zadysponowania"
        value={disposition ? translate(disposition) : deposit.capitalDispositionDescription}
      />
      {accounts.map(([label, number]) => (
        <CopyableRow key={label} label={label} value={formatNrbAccountNumber(number)} copied={number} />
      ))}
    </DetailsSection>
  );
}
