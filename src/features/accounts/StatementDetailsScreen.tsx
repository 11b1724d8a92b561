import { translate } from '../../core/translate.ts';
import type { AccountModel, StatementModel } from '../../models/accounts.ts';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsAmountHeader } from '../../ui/details/DetailsAmountHeader.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { textOrDashes } from '../../ui/format/texts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { accountStatementActions } from './accountActions.tsx';
import { statementTypeLabel } from './StatementRow.tsx';

interface StatementDetailsScreenProps {
  statement: StatementModel;
  /** Missing when the customer no longer has it. */
  account: AccountModel | null;
}

export function StatementDetailsScreen({ statement, account }: StatementDetailsScreenProps) {
  const { endDate, loadDate, startDate, type } = statement;
  const from = formatDateText(startDate);
  const to = formatDateText(endDate);
  return (
    <ScreenFrame title={translate('view_account_statements_details_app_bar_label')}>
      <DetailsAmountHeader
        icon={<AppIconView name="file-text" colour="button-1" size={50} />}
        title={translate('view_account_statements_details_statement_title')}
        subtitle={`${textOrDashes(from)} / ${textOrDashes(to)}`}
        accountName={account?.friendlyName}
      />
      <ProductActionsBar inDetails list={accountStatementActions} item={statement} />
      <DetailsSection title={translate('view_account_statements_details_label')}>
        <DetailsPair>
          <LabelValueRow label={translate('view_account_statements_details_date_from')} value={from} />
          <LabelValueRow
            label={translate('view_account_statements_details_date_to')}
            value={to}
            align="end"
          />
        </DetailsPair>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_account_statements_details_date_load')}
            value={formatDateText(loadDate)}
          />
          <LabelValueRow
            label={translate('view_account_statements_details_statement_type')}
            value={statementTypeLabel(type)}
            align="end"
          />
        </DetailsPair>
      </DetailsSection>
      {account && (
        <DetailsSection title={translate('view_account_statements_details_for_nrb')}>
          <AccountNumberTile
            owner={account.ownerModulo}
            accountName={account.friendlyName}
            number={account.nrb}
          />
        </DetailsSection>
      )}
    </ScreenFrame>
  );
}
