import { accountActions } from '../../blocs/actions/accountActions';
import { pushScreen } from '../../core/navigation/navigation';
import { HistoryScreen } from '../history/HistoryScreen';
import { AccountStatementsScreen } from './AccountStatementsScreen';

accountActions.handle('accountHistory', ({ accountId }) => {
  void pushScreen(<HistoryScreen accountId={accountId!} />);
});

accountActions.handle('accountStatements', ({ accountId }) => {
  void pushScreen(<AccountStatementsScreen accountId={accountId!} />);
});
