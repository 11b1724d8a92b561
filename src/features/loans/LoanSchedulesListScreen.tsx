import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { appLogger } from '../../core/log.ts';
import { translate } from '../../core/translate.ts';
import type { Credit } from '../../models/loans.ts';
import { showGlobalOverlay } from '../../ui/dialogs/waiting.ts';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { notifyError } from '../../ui/notifications/notify.ts';
import { ListSortBar } from '../lists/ListSortBar.tsx';
import { LoanScheduleAdvancedFiltersScreen } from './LoanScheduleAdvancedFiltersScreen.tsx';
import { LoanScheduleRow } from './LoanScheduleRow.tsx';
import { LoanSchedulesListBloc } from './loanSchedulesListBloc.ts';
import { ScheduleDownloadButton } from './ScheduleDownloadButton.tsx';

/** What is still to be paid and when, or what the customer's filter asks for. */
export function LoanSchedulesListScreen({ loan }: { loan: Credit }) {
  const schedule = useOwnBloc(() => new LoanSchedulesListBloc(loan.accountId!));
  return (
    <ScreenFrame title={translate('view_loan_schedules_list_screen_app_bar_label')}>
      <ListSortBar
        list={schedule}
        field="date"
        initial="+"
        filters={<LoanScheduleAdvancedFiltersScreen schedule={schedule} />}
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
  try {
    await showGlobalOverlay((left) => schedule.downloadList(left));
  } catch (error) {
    appLogger().severe('Error while downloadList()', error);
    notifyError('Harmonogram', schedule.errorMessage(error));
  }
}
