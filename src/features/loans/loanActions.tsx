import { openScreen } from '../../core/navigation/openScreen.ts';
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
      run: (loan) => openScreen(import('./LoanSchedulesListScreen.tsx'), 'LoanSchedulesListScreen', { loan }),
    },
    {
      key: 'loanHistory',
      group: 'Kredyt',
      title: 'Historia spłaty',
      icon: 'history',
      right: 'creditsHistory',
      allowedBy: 'history',
      run: ({ accountId }) =>
        openScreen(import('./LoanHistoryListScreen.tsx'), 'LoanHistoryListScreen', { accountId: accountId! }),
    },
    {
      key: 'loanTranche',
      group: 'Kredyt',
      title: 'Transze',
      icon: 'user-share',
      allowedBy: 'tranche',
      run: ({ accountId }) =>
        openScreen(import('./LoanTranchesListScreen.tsx'), 'LoanTranchesListScreen', {
          accountId: accountId!,
        }),
    },
  ],
  () => ['loanSchedule', 'loanHistory', 'loanTranche'],
);
