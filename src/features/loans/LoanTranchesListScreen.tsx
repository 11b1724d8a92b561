import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { CreditTranche } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { LoanTrancheDetailsScreen, trancheTitle } from './LoanTrancheDetailsScreen.tsx';
import css from './LoanOperationRow.module.css';

/** What the bank paid out, and when. */
export function LoanTranchesListScreen({ accountId }: { accountId: number }) {
  const tranches = useOwnBloc(() => new PagedListBloc(lists.loanTranches(accountId)));
  return (
    <ScreenFrame title={translate('view_loan_tranches_list_screen_app_bar_label')}>
      <ListSortBar list={tranches} field="date" />
      <PagedListBody bloc={tranches} rowHeight={80}>
        {(tranche) => <LoanTrancheRow tranche={tranche} />}
      </PagedListBody>
    </ScreenFrame>
  );
}

function LoanTrancheRow({ tranche }: { tranche: CreditTranche }) {
  const { amount, currency, date } = tranche;
  return (
    <TappableDetailRow
      leading={<AppIconView name="coins" colour="button-1" />}
      title={<AppTextLabel text={trancheTitle(tranche)} />}
      onPress={() => void pushScreen(<LoanTrancheDetailsScreen tranche={tranche} />)}
    >
      <span className={css.paid}>
        <AppTextView text={formatDateText(date)} colour="text-2" />
        <AmountTextView amount={amount} currency={currency} size={18} />
      </span>
    </TappableDetailRow>
  );
}
