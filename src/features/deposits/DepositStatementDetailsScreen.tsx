import { translate } from '../../core/translate.ts';
import type { StatementModel } from '../../models/accounts.ts';
import type { Deposit } from '../../models/deposits.ts';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { textOrDashes } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { statementTypeLabel } from '../accounts/StatementRow.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { depositStatementActions } from './depositActions.tsx';

interface DepositStatementDetailsScreenProps {
  statement: StatementModel;
  deposit: Deposit;
}

export function DepositStatementDetailsScreen(props: DepositStatementDetailsScreenProps) {
  const { statement, deposit } = props;
  const from = formatDateText(statement.startDate);
  const to = formatDateText(statement.endDate);
  return (
    <ScreenFrame title={translate('view_deposit_statements_details_app_bar_label')}>
      <DetailsAmountHeader
        icon={<AppIconView name="file-text" colour="button-1" size={50} />}
        title={translate('view_deposit_statements_details_statement_title')}
        subtitle={`${textOrDashes(from)} / ${textOrDashes(to)}`}
        accountName={deposit.depositName}
      />
      <ProductActionsBar inDetails list={depositStatementActions} item={statement} />
      <DetailsSection title={translate('view_deposit_statements_details_label')}>
        <DetailsPair>
          <LabelValueRow label={translate('view_deposit_statements_details_date_from')} value={from} />
          <LabelValueRow
            label={translate('view_deposit_statements_details_date_to')}
            value={to}
            align="end"
          />
        </DetailsPair>
        <LabelValueRow
          label={translate('view_deposit_statements_details_statement_type')}
          value={statementTypeLabel(statement.type)}
        />
      </DetailsSection>
      <DetailsSection title={translate('view_deposit_statements_details_for_nrb')}>
        <AccountNumberTile accountName={deposit.depositName} number={deposit.nrb} />
      </DetailsSection>
    </ScreenFrame>
  );
}
