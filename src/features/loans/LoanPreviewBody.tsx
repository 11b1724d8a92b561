import type { Credit } from '../../models/loans.ts';
import { AclGuardedView } from '../../ui/gates/AclRightsBuilder.tsx';
import { ProductActionsBar } from '../actions/ProductActionsBar.tsx';
import { LoanCurrentHistorySection } from './LoanCurrentHistorySection.tsx';
import { LoanInstalmentsProgress } from './LoanInstalmentsProgress.tsx';
import { loanActions } from './loanActions.tsx';

/** What can be done with a loan, and how much of it is paid; also on the home screen. */
export function LoanPreviewBody({ loan }: { loan: Credit }) {
  return (
    <>
      <ProductActionsBar list={loanActions} item={loan} />
      <LoanInstalmentsProgress loan={loan} />
      <AclGuardedView resource="creditsHistory">
        <LoanCurrentHistorySection accountId={loan.accountId!} />
      </AclGuardedView>
    </>
  );
}
