import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { appLogger } from '../../core/log.ts';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import type { Credit, CreditScheduleItem } from '../../models/loans.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { clearGlobalOverlay, showGlobalOverlay } from '../../ui/dialogs/waiting.ts';
import { formatDateText } from '../../ui/format/dates.ts';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { notifyError } from '../../ui/notifications/notify.ts';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { LoanScheduleAdvancedFiltersScreen } from './LoanScheduleAdvancedFiltersScreen.tsx';
import { LoanScheduleDetailsScreen } from './LoanScheduleDetailsScreen.tsx';
import { LoanSchedulesListBloc } from './loanSchedulesListBloc.ts';
import { ScheduleDownloadButton } from './ScheduleDownloadButton.tsx';

/** What is still to be paid and when, or what the customer's filter asks for. */
export function LoanSchedulesListScreen({ loan }: { loan: Credit }) {
  const schedule = useOwnBloc(() => new LoanSchedulesListBloc(loan.accountId!));
  // Who goes back no longer waits for the document.
  useBackKey(() => {
    clearGlobalOverlay();
    return false;
  });
  return (
    <ScreenFrame title={translate('view_loan_schedules_list_screen_app_bar_label')}>
      <ListSortBar
        list={schedule}
        field="date"
        initial="+"
        filters={<LoanScheduleAdvancedFiltersScreen schedule={schedule} loan={loan} />}
      />
      <PagedListBody bloc={schedule} rowHeight={65}>
        {(instalment) => <LoanScheduleRow instalment={instalment} />}
      </PagedListBody>
      <AclGuardedView resource="creditsSchedule">
        <ScheduleDownloadButton onPress={() => void download(schedule)} />
      </AclGuardedView>
    </ScreenFrame>
  );
}

async function download(schedule: LoanSchedulesListBloc): Promise<void> {
  showGlobalOverlay();
  try {
    await schedule.downloadList();
  } catch (error) {
    appLogger().severe('Error while downloadList()', error);
    notifyError('Harmonogram', schedule.errorMessage(error));
  } finally {
    clearGlobalOverlay();
  }
}

function LoanScheduleRow({ instalment }: { instalment: CreditScheduleItem }) {
  const { currency, date, fullAmount } = instalment;
  return (
    <TappableDetailRow
      leading={<AppIconView name="calendar-due" colour="button-1" />}
      title={<AppTextView text={formatDateText(date)} size={14} />}
      trailing={<AmountTextView amount={fullAmount} currency={currency} size={16} weight={600} />}
      align="center"
      onPress={() => void pushScreen(<LoanScheduleDetailsScreen instalment={instalment} />)}
    />
  );
}
