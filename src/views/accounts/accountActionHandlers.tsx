/*
 * Registers what two account actions do, as a side effect of being imported, so it has to be
 * loaded before a press on either can open its screen.
 */
import { accountActions } from '../../blocs/actions/accountActions.ts';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { HistoryScreen } from '../history/HistoryScreen.tsx';
import { AccountStatementsScreen } from './AccountStatementsScreen.tsx';

accountActions.handle('accountHistory', ({ accountId }) => {
  void pushScreen(<HistoryScreen accountId={accountId!} />);
});

accountActions.handle('accountStatements', ({ accountId }) => {
  void pushScreen(<AccountStatementsScreen accountId={accountId!} />);
});
