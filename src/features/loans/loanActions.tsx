import { pushScreen } from '../../core/navigation/navigation.ts';
import type { Credit } from '../../models/loans.ts';
import { ActionList } from '../actions/actionList.ts';

export const loanActions = new ActionList<Credit>(
  'LOAN',
  [
    {
      key: 'loanSchedule',
      group: 'Kredyt',
      title: 'Harmonogram spłaty',
      icon: 'calendar-month',
      right: 'creditsSchedule',
      allowedBy: 'schedule',
      run: async (loan) => {
        const { LoanSchedulesListScreen } = await import('./LoanSchedulesListScreen.tsx');
        void pushScreen(<LoanSchedulesListScreen loan={loan} />);
      },
    },
    {
      key: 'loanHistory',
      group: 'Kredyt',
      title: 'Historia spłaty',
      icon: 'history',
      right: 'creditsHistory',
      allowedBy: 'history',
      run: async ({ accountId }) => {
        const { LoanHistoryListScreen } = await import('./LoanHistoryListScreen.tsx');
        void pushScreen(<LoanHistoryListScreen accountId={accountId!} />);
      },
    },
    {
      key: 'loanTranche',
      group: 'Kredyt',
      title: 'Transze',
      icon: 'user-share',
      allowedBy: 'tranche',
      run: async ({ accountId }) => {
        const { LoanTranchesListScreen } = await import('./LoanTranchesListScreen.tsx');
        void pushScreen(<LoanTranchesListScreen accountId={accountId!} />);
      },
    },
  ],
  () => ['loanSchedule', 'loanHistory', 'loanTranche'],
);
